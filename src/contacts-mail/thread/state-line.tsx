/*
 * Shows a conversation's state as a pill to tap, an urgent mark where it applies and a shortcut to
 * done. It changes nothing itself: taps go to the two callbacks, and the row dims for as long as
 * its owner says a change is busy.
 */
import { StyleSheet, View } from "react-native";
import { isUrgent, type MailThread } from "@/records/mail";
import { threadState } from "@/records/status-words";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { space } from "@/screen-kit/theme";

export const URGENT_COLOUR = "#DC2626";
/**
 * Looked up once, as the module loads, so the shortcut has the same colour as the state it leads
 * to.
 */
const DONE_COLOUR = threadState("done")?.color;

interface StateLineProps {
  thread: MailThread;
  onState: () => void;
  onDone: () => void;
  /** A change is on its way. */
  busy: boolean;
}

/** Where a conversation is up to, to tap and change. */
export function StateLine({ thread, onState, onDone, busy }: StateLineProps) {
  // A state that has no words of its own shows under its raw name, without a colour.
  const { label, color } = threadState(thread.state) ?? { label: thread.state ?? "" };
  const urgent = isUrgent(thread);
  return (
    <View aria-busy={busy} style={[styles.line, busy && styles.busy]}>
      <TapArea
        accessibilityLabel={`${urgent ? "Urgent, " : ""}${label}, change where it's up to`}
        onPress={onState}
        style={styles.pill}
      >
        <Pill label={`${label}  ▾`} color={color} />
      </TapArea>
      {urgent && <Pill label="Urgent" color={URGENT_COLOUR} />}
      {thread.state !== "done" && (
        <TapArea accessibilityLabel="Mark done" onPress={onDone} style={styles.pill}>
          <Pill label="Mark done ✓" color={DONE_COLOUR} />
        </TapArea>
      )}
    </View>
  );
}

/**
 * The pills stand in touch areas at least 44 high. The negative margin takes some of that height
 * back, so the row doesn't push its neighbours apart.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.sm,
    marginVertical: -space.sm,
  },
  busy: { opacity: 0.6 },
  pill: { minHeight: 44, justifyContent: "center" },
});
