import { createContext, type ReactNode, use, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { showAlert } from "@/platform/alert";
import type { IconName } from "@/platform/icon-name";
import type { JobLevelSuggestion, StepAction } from "@/records/job-suggestions";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { Icon } from "@/screen-kit/icon";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { dismissStep } from "./settle-suggestion";

/** On inside a card of somebody else's: the suggestions under it are drawn without a frame of their own. */
export const BareSuggestions = createContext(false);

interface StepCardProps {
  suggestion: JobLevelSuggestion;
  icon: IconName;
  color: string;
  children: ReactNode;
  /** Takes the step; the card's buttons wait for it. */
  onTake?: (action: StepAction) => unknown;
  /** In place of that for a step that is taken on a screen of its own. */
  onOpen?: () => void;
  /** Each action has an end of its own: the first stands out, and only the one that was pressed spins. */
  differ?: boolean;
  turnDown?: string;
  /** What to say once it is turned down: a title and a message. */
  turnedDown?: [title: string, message: string];
}

/** The frame of every suggestion for a job as a whole: what it is, and the buttons that take it or turn it down. */
export function StepCard({
  suggestion,
  icon,
  color,
  children,
  onTake,
  onOpen,
  differ = false,
  turnDown = "Not now",
  turnedDown,
}: StepCardProps) {
  const { text } = useTheme();
  const isBare = use(BareSuggestions);
  const [taken, setTaken] = useState<StepAction>();
  const { run, busy } = useAction(async (action?: StepAction) => {
    setTaken(action);
    if (action) {
      await onTake?.(action);
      return;
    }
    await dismissStep(suggestion);
    await refreshReads();
    if (turnedDown) showAlert(...turnedDown);
  });
  const Frame = isBare ? View : Card;
  return (
    <Frame style={styles.card}>
      <View style={styles.heading}>
        <Icon name={icon} size={20} color={color} />
        <Text accessibilityRole="header" style={[font.body, styles.title, { color: text }]}>
          {suggestion.title}
        </Text>
      </View>
      {children}
      <View style={styles.buttons}>
        {suggestion.actions?.map((action, index) => (
          <Button
            key={action.key}
            label={action.label}
            kind={differ && index ? "soft" : "primary"}
            size="sm"
            busy={busy && !!taken && (!differ || taken.key === action.key)}
            disabled={busy && !onOpen}
            onPress={onOpen ?? (() => run(action))}
          />
        ))}
        <Button label={turnDown} kind="plain" size="sm" disabled={busy} onPress={() => run()} />
      </View>
    </Frame>
  );
}

interface StepWordsProps {
  words?: string;
  color?: string;
  oneLine?: boolean;
}

/** What a suggestion says about itself. */
export function StepWords({ words, color, oneLine = false }: StepWordsProps) {
  const { muted } = useTheme();
  if (!words) return null;
  return (
    <Text numberOfLines={oneLine ? 1 : 0} ellipsizeMode="middle" style={[font.callout, { color: color ?? muted }]}>
      {words}
    </Text>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  heading: { flexDirection: "row", alignItems: "center", gap: space.sm },
  title: { flex: 1, fontWeight: "600" },
  buttons: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: space.sm },
});
