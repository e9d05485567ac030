import { NavigationContext } from "expo-router/react-navigation";
import {
  Children,
  cloneElement,
  Fragment,
  isValidElement,
  type PropsWithChildren,
  type ReactNode,
  use,
  useEffect,
  useState,
} from "react";
import { ScrollView, StyleSheet, Text, View, type ViewProps } from "react-native";
import { stayHere } from "@/platform/over-the-app";
import { BottomSheet } from "./bottom-sheet";
import { FlowingText } from "./flowing-text";
import { useLowerEdge } from "./page/keyboard-screen";
import { mayLeave } from "./saving/use-form-screen";
import { font, space, useTheme } from "./theme";
import { useAction } from "./use-action";

interface SheetProps {
  title: string;
  /** A line that explains the task. */
  subtitle?: string;
  /** Something was typed or picked here: a tap beside the sheet, or "back", asks before it is lost. */
  changed?: boolean;
  /** It is being saved, and stays open until that has ended. */
  busy?: boolean;
  /** The user tapped beside the sheet or went back. The sheet stays until the caller takes it away. */
  onClose: () => void;
  /** The `Button`s at the foot, side by side. */
  footer: ReactNode;
  children: ReactNode;
}

/** It would lie over the whole app, so a sheet that comes up late waits until its screen is in front again. */
function useIsDue(): boolean {
  const screen = use(NavigationContext);
  const [isDue, setDue] = useState(() => screen?.isFocused() ?? true);
  useEffect(() => (isDue ? undefined : screen?.addListener("focus", () => setDue(true))), [isDue, screen]);
  return isDue;
}

/** A short task that comes up over the screen it belongs to: a note, a reason, what was used. */
export function Sheet({ title, subtitle, changed = false, busy = false, onClose, footer, children }: SheetProps) {
  const theme = useTheme();
  const bottom = useLowerEdge();
  const isDue = useIsDue();
  const { run: close } = useAction(async () => {
    if (busy) return;
    if (!changed || (await mayLeave())) onClose();
    else stayHere();
  });
  return (
    <BottomSheet
      visible={isDue}
      avoidKeyboard
      busy={busy}
      onClose={close}
      style={[styles.sheet, { backgroundColor: theme.bg, paddingBottom: bottom + space.sm }]}
    >
      <Text accessibilityRole="header" style={[styles.title, { color: theme.text }]}>
        {title}
      </Text>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.scroll} contentContainerStyle={styles.body}>
        {/* It scrolls away: above the keyboard, large text would leave no room for what is typed. */}
        {!!subtitle && <FlowingText style={[font.subhead, { color: theme.muted }]}>{subtitle}</FlowingText>}
        {children}
      </ScrollView>
      <View style={styles.footer}>
        {Children.map(
          inside(footer),
          (button) =>
            // Without a box around each, all are as high as the one with the longest words.
            isValidElement<ViewProps>(button) && cloneElement(button, { style: [styles.button, button.props.style] }),
        )}
      </View>
    </BottomSheet>
  );
}

const inside = (node: ReactNode) =>
  isValidElement<PropsWithChildren>(node) && node.type === Fragment ? node.props.children : node;

const styles = StyleSheet.create({
  sheet: { maxHeight: "90%" },
  title: { paddingHorizontal: space.lg, paddingTop: space.xs, fontSize: 18, lineHeight: 24, fontWeight: "700" },
  scroll: { flexGrow: 0, flexShrink: 1 },
  body: { padding: space.lg, paddingTop: space.sm, gap: 14 },
  footer: { flexDirection: "row", gap: 10, paddingHorizontal: space.lg, paddingTop: space.sm },
  button: { flex: 1 },
});
