/*
 * Draws suggested names as a row of chips that scrolls sideways, and hands the one tapped back to
 * its parent. Taps get through while the keyboard is up, so a name can be taken in the middle of
 * typing.
 */
import { ScrollView, StyleSheet, Text } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { SoftChip } from "@/screen-kit/soft-chip";
import { font, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import type { TodoName } from "../suggestions/names";
import type { NameSuggestion } from "../suggestions/suggest";

/**
 * Typed over all the kinds, so that a new kind of name won't compile until it has an icon here.
 */
const ICONS: Record<TodoName["kind"], IconName> = {
  job: "folder-open-outline",
  staff: "person-outline",
  contact: "people-circle-outline",
  word: "text-outline",
};

/** That somebody is on the team is said by the icon alone; of a job, the code is enough. */
const shownHint = ({ kind, hint }: TodoName) =>
  kind === "staff" ? undefined : kind === "job" ? hint?.split(" · ")[0] : hint;

interface SuggestionChipsProps {
  list: NameSuggestion[];
  onTake: (suggestion: NameSuggestion) => void;
}

/** What the last words typed may be the beginning of. */
export function SuggestionChips({ list, onTake }: SuggestionChipsProps) {
  const { bg, muted } = useTheme();
  // Without suggestions there is no row at all, not an empty one.
  if (!list.length) return null;
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="always"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {list.map((suggestion, index) => {
        // The first chip keeps its own fill and those after it get the background colour, which
        // makes the first stand out.
        const { name } = suggestion;
        // What is drawn is shorter than what is read aloud. A job with the hint "JP12 · Farm"
        // shows "JP12", while a screen reader hears its full label and the whole hint.
        const hint = shownHint(name);
        return (
          <SoftChip
            key={`${name.kind} ${name.id}`}
            icon={ICONS[name.kind]}
            label={name.insert}
            accessibilityLabel={joined([`Put in ${name.label}`, name.hint], ", ")}
            onPress={() => onTake(suggestion)}
            style={[styles.chip, index > 0 && { backgroundColor: bg }]}
          >
            {!!hint && (
              <Text numberOfLines={1} style={[font.caption, styles.hint, { color: muted }]}>
                {hint}
              </Text>
            )}
          </SoftChip>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.sm },
  chip: { maxWidth: 260 },
  hint: { flexShrink: 2 },
});
