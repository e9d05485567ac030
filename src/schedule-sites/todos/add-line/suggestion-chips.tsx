import { Pressable, ScrollView, StyleSheet, Text } from "react-native";
import { Icon, type IconName } from "@/screen-kit/icon";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { NameSuggestion } from "../suggestions/best-names";
import type { TodoName } from "../suggestions/names";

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
  const { bg, border, input, muted, text } = useTheme();
  if (!list.length) return null;
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="always"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.row}
    >
      {list.map((suggestion, place) => {
        const { name } = suggestion;
        const hint = shownHint(name);
        return (
          <Pressable
            key={`${name.kind} ${name.id}`}
            accessibilityRole="button"
            accessibilityLabel={[`Put in ${name.label}`, name.hint].filter(Boolean).join(", ")}
            hitSlop={4}
            onPress={() => onTake(suggestion)}
            style={({ pressed }) => [styles.chip, { backgroundColor: pressed ? border : place === 0 ? input : bg }]}
          >
            <Icon name={ICONS[name.kind]} size={14} color={muted} />
            <Text numberOfLines={1} style={[font.subhead, styles.name, { color: text }]}>
              {name.insert}
            </Text>
            {!!hint && (
              <Text numberOfLines={1} style={[font.caption, styles.hint, { color: muted }]}>
                {hint}
              </Text>
            )}
          </Pressable>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  row: { gap: space.sm },
  chip: {
    maxWidth: 260,
    minHeight: 36,
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: space.md,
    borderRadius: radius.pill,
  },
  name: { flexShrink: 1, fontWeight: "700" },
  hint: { flexShrink: 2 },
});
