import { StyleSheet, Text } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import type { FieldSuggestion } from "@/records/job-suggestions";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTint } from "@/screen-kit/theme";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { saidWords, shownValue } from "./field-words";
import { dismissField, fieldCheck, takeField } from "./settle-suggestion";

interface SuggestionRowProps {
  jobId: string;
  /** Without one the row draws nothing, so a caller may pass what a look-up gave. */
  suggestion?: FieldSuggestion;
  /** In place of the suggestion's own. */
  label?: string;
}

/** One line under a fact: what the assistant would put there. */
export function SuggestionRow({ suggestion, label, ...row }: SuggestionRowProps) {
  return suggestion && <Proposed suggestion={suggestion} label={label ?? suggestion.label} {...row} />;
}

function Proposed({ jobId, suggestion, label }: SuggestionRowProps & { suggestion: FieldSuggestion }) {
  const { fg } = useTint()(GUESS_COLOUR);
  const choose = useChooser();
  const value = shownValue(suggestion);
  const { run, busy } = useAction(async () => {
    const checkField = fieldCheck(jobId, suggestion.field);
    const picked = await choose({
      title: saidWords(suggestion),
      options: [
        { key: "use", label: `Use ${value}` },
        { key: "not", label: "Not this", destructive: true },
      ],
    });
    if (picked === "use") {
      await checkField();
      await takeField(jobId, suggestion.id);
    }
    if (picked === "not") await dismissField(jobId, suggestion.id);
    if (picked) await refreshReads();
  });
  return (
    <TapArea
      accessibilityLabel={`Suggested from an email${label ? ` for ${label}` : ""}: ${value}`}
      aria-busy={busy}
      disabled={busy}
      onPress={run}
      style={[styles.row, busy && styles.busy]}
    >
      <Icon name="sparkles" size={15} color={fg} />
      <Text numberOfLines={1} style={[font.subhead, styles.words, { color: fg }]}>
        {label ? `${label}: ${value}` : value}
      </Text>
    </TapArea>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    minHeight: 44,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    opacity: 0.9,
  },
  busy: { opacity: 0.6 },
  words: { flex: 1, fontWeight: "500" },
});
