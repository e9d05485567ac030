/*
 * Shows the suggested changes to the rules, with a button to take each one and one to turn it
 * down. Both call `decideSuggestion` through `change`, with true or false, and both rest while any
 * change on the screen is under way. The screen leaves this section out when there are no
 * suggestions, so it has no words for an empty list.
 */
import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { decideSuggestion, type RulesProps } from "./change-rules";
import { suggestionTitle, suggestionWords } from "./rule-words";

/** What the server would change about the rules, to be taken or turned down. */
export function SuggestionsSection({ settings, change, busy }: RulesProps) {
  // The book comes along for the titles: a suggestion points to its rule by id, and the name is
  // looked up there.
  const { mayChange, suggestions, book } = settings;
  return (
    <Section title="Suggested changes" note="From prices your team changed. Nothing changes until you say yes.">
      <Rows>
        {suggestions.map((suggestion) => {
          const { id, reason } = suggestion;
          // Goes into the labels of the buttons too, since "Yes" alone would be the same for every
          // suggestion: 'Yes: Change "Rush jobs"'.
          const title = suggestionTitle(suggestion, book.rules);
          return (
            <View key={id}>
              <Row title={title} subtitle={suggestionWords(suggestion)} meta={reason} whole />
              {mayChange && (
                <View style={styles.buttons}>
                  <Button
                    label="No thanks"
                    accessibilityLabel={`No thanks: ${title}`}
                    kind="soft"
                    size="sm"
                    disabled={busy}
                    onPress={() => change(() => decideSuggestion(id, false))}
                  />
                  <Button
                    label="Yes"
                    accessibilityLabel={`Yes: ${title}`}
                    size="sm"
                    disabled={busy}
                    onPress={() => change(() => decideSuggestion(id, true))}
                  />
                </View>
              )}
            </View>
          );
        })}
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({
  buttons: {
    flexDirection: "row",
    justifyContent: "flex-end",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingBottom: space.md,
  },
});
