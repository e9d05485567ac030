import { type ReactNode, useEffect } from "react";
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { Overlay } from "@/platform/overlay";
import { countWhile } from "@/platform/work-under-way";
import { KeyboardRoom } from "@/screen-kit/page/keyboard-screen";
import { SheetRest } from "@/screen-kit/page/use-rest";
import { FieldsAndButtons } from "./fields-rest";
import { radius, space, useTheme } from "./theme";

interface BottomSheetProps {
  visible?: boolean;
  /** The user tapped beside the sheet or went back. The sheet stays until the caller takes it away. */
  onClose: () => void;
  /** Lifts the sheet above the keyboard. */
  avoidKeyboard?: boolean;
  /** What was typed and picked there is being saved. */
  busy?: boolean;
  /** The sheet's fill, spacing and greatest height. */
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A sheet that slides up from below over the dimmed screen. */
export function BottomSheet({
  visible = true,
  onClose,
  avoidKeyboard = false,
  busy,
  style,
  children,
}: BottomSheetProps) {
  const { border } = useTheme();
  // A restart would close it with all that was typed and picked there.
  useEffect(() => (visible ? countWhile(() => true) : undefined), [visible]);
  if (!visible) return null;
  const Screen = avoidKeyboard ? KeyboardRoom : View;
  return (
    <Overlay onClose={onClose}>
      <Screen style={styles.screen}>
        <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={styles.beside} />
        <View style={[styles.sheet, { borderColor: border }, style]}>
          <View style={[styles.grabBar, { backgroundColor: border }]} />
          <FieldsAndButtons busy={busy}>{children}</FieldsAndButtons>
        </View>
        <SheetRest />
      </Screen>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: "flex-end", backgroundColor: "#0006" },
  // It ends where the sheet begins, or whoever touches plain words there by ear finds "Close".
  beside: { flex: 1 },
  // However much it holds, a strip to tap stays free above it.
  sheet: {
    maxHeight: "92%",
    // In the dark scheme, the dimmed screen is as dark as the sheet.
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopLeftRadius: radius.xl,
    borderTopRightRadius: radius.xl,
    overflow: "hidden",
  },
  grabBar: { alignSelf: "center", width: 36, height: 5, borderRadius: 3, marginVertical: space.sm },
});
