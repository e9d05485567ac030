import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Announced } from "./announced";
import { Icon } from "./icon";
import { TapArea } from "./tap-area";
import { font, radius, space, useTheme } from "./theme";
import { keepsWidth } from "./theme-tokens";

interface ToastAction {
  /** "Undo". */
  label: string;
  /** What a screen reader says, where the words alone are too short. */
  accessibilityLabel?: string;
  run: () => void;
  /** The toast stays after it. */
  stays?: boolean;
}

export interface SaidMessage {
  text: string;
  actions?: ToastAction[];
  /** How long it shows, in milliseconds; left out, longer when there is something to tap. */
  time?: number;
}

const TO_READ = 4_000;
const TO_TAP = 8_000;

/**
 * Says what was just done, and may offer to take it back. A screen draws `bar` last, over its content; `say` shows a
 * message in place of the one before, and without one takes that away. While `held`, the time stands still.
 */
export function useSaid(held = false) {
  const [message, say] = useState<SaidMessage>();

  useEffect(() => {
    if (!message || held) return;
    const timer = setTimeout(say, message.time ?? (message.actions?.length ? TO_TAP : TO_READ), undefined);
    return () => clearTimeout(timer);
  }, [message, held]);

  return { say, message, bar: message && <Toast {...message} onDone={() => say(undefined)} /> };
}

function Toast({ text, actions = [], onDone }: SaidMessage & { onDone: () => void }) {
  const theme = useTheme();
  const tap = ({ run, stays }: ToastAction) => {
    // Gone first, since what runs may have something to say itself.
    if (!stays) onDone();
    run();
  };
  return (
    <Announced pointerEvents={actions.length ? "auto" : "none"} style={[styles.toast, { backgroundColor: theme.text }]}>
      <View style={styles.message}>
        <Icon name="checkmark-circle" size={20} color={theme.bg} />
        <Text numberOfLines={3} style={[font.callout, styles.text, { color: theme.bg }]}>
          {text}
        </Text>
      </View>
      <View style={styles.actions}>
        {actions.map((action) => (
          <TapArea
            key={action.label}
            accessibilityLabel={action.accessibilityLabel ?? action.label}
            onPress={() => tap(action)}
            style={styles.action}
          >
            <Text style={[font.callout, styles.label, { color: theme.bg }]}>{action.label}</Text>
          </TapArea>
        ))}
      </View>
    </Announced>
  );
}

const styles = StyleSheet.create({
  toast: {
    position: "absolute",
    left: space.md,
    right: space.md,
    bottom: space.md,
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    paddingHorizontal: space.md,
    borderRadius: radius.md,
  },
  message: {
    ...keepsWidth("55%"),
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingVertical: space.md,
  },
  text: { flex: 1, fontWeight: "500" },
  actions: { flexDirection: "row", marginLeft: "auto" },
  action: { minHeight: 44, justifyContent: "center", paddingHorizontal: space.sm },
  label: { fontWeight: "800" },
});
