import { useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import type { PagesHint } from "@/records/artwork-pages";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Icon } from "@/screen-kit/icon";
import { TapBox } from "@/screen-kit/tap-box";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { LineArtworkView } from "../use-line-artwork";
import { hintChoices, hintQuestion } from "./hint-words";
import { useAnswerHint } from "./use-answer-hint";

/** What the server asks about a file of several pages, and the answers to it. */
export function PagesHintCard({ hint, view }: { hint: PagesHint; view: LineArtworkView }) {
  const theme = useTheme();
  const answerHint = useAnswerHint(hint, view);
  const { fileId, kind, doubleSided } = hint;
  const busy = view.actions.busy.includes(fileId);
  const [given, setGiven] = useState<string>();
  const answer = (next: Parameters<typeof answerHint>[0]) => () => {
    setGiven(next);
    view.actions.run(fileId, () => answerHint(next));
  };
  return (
    <Callout
      title={hintQuestion(hint)}
      actions={<Button size="sm" kind="plain" label="Not now" disabled={busy} onPress={answer("not now")} />}
    >
      {kind !== "make_parts" && (
        <Text style={[font.footnote, { color: theme.muted }]}>
          {doubleSided ? "Or say what each page is below." : "Say what each page is below."}
        </Text>
      )}
      <View style={styles.choices}>
        {hintChoices(hint).map(({ key, icon, title, detail }) => (
          <TapBox
            key={key}
            accessibilityLabel={`${title}. ${detail}`}
            disabled={busy}
            onPress={answer(key)}
            style={[styles.choice, { borderColor: theme.border }, busy && styles.busy]}
          >
            <Icon name={icon} size={22} color={theme.primary} />
            <View style={styles.words}>
              <Text style={[font.callout, styles.title, { color: theme.text }]}>{title}</Text>
              <Text style={[font.footnote, { color: theme.muted }]}>{detail}</Text>
            </View>
            {busy && key === given ? (
              <ActivityIndicator color={theme.primary} />
            ) : (
              <Icon name="chevron-forward" size={17} color={theme.faint} />
            )}
          </TapBox>
        ))}
      </View>
    </Callout>
  );
}

const styles = StyleSheet.create({
  choices: { gap: space.sm, marginTop: space.sm },
  choice: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    padding: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
  words: { flex: 1, gap: 2 },
  title: { fontWeight: "600" },
  busy: { opacity: 0.6 },
});
