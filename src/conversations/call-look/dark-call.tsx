import type { ReactNode } from "react";
import { ActivityIndicator, ScrollView, StatusBar, StyleSheet, Text, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import type { IconName } from "@/platform/icon-name";
import { Icon } from "@/screen-kit/icon";
import { TapTarget } from "@/screen-kit/tap-target";
import { font, radius, space } from "@/screen-kit/theme";
import { CALL_GROUND, SEE_THROUGH } from "./call-colours";

interface DarkCallProps {
  /** Under the caller's name. */
  status: string;
  /** Large above the title. */
  icon?: IconName;
  title?: string;
  words?: string;
  /** Stands right above the buttons. */
  children?: ReactNode;
  /** The buttons at the bottom. */
  foot: ReactNode;
}

/** A call with the assistant, as a phone shows calls. It takes the whole screen, its edges included. */
export function DarkCall({ status, icon, title, words, children, foot }: DarkCallProps) {
  const { top, bottom } = useSafeAreaInsets();
  return (
    // All in one: in large text on a small phone, words and buttons with a part each would be cut.
    <ScrollView
      style={styles.ground}
      contentContainerStyle={[styles.screen, { paddingTop: top + space.xl, paddingBottom: bottom + space.lg }]}
    >
      <StatusBar barStyle="light-content" />
      <Text accessibilityRole="header" style={styles.caller}>
        Zovri
      </Text>
      <Text style={styles.status}>{status}</Text>
      <View style={styles.message}>
        {icon && (
          <View style={styles.icon}>
            <Icon name={icon} size={40} color={INK} />
          </View>
        )}
        {!!title && <Text style={styles.title}>{title}</Text>}
        {!!words && <Text style={styles.words}>{words}</Text>}
      </View>
      <View style={styles.buttons}>
        {children}
        {foot}
      </View>
    </ScrollView>
  );
}

const INK = "#FFFFFF";

interface DarkPillProps {
  label: string;
  icon?: IconName;
  colour: string;
  /** The colour of its words, on a light button. */
  ink?: string;
  onPress: () => void;
  busy?: boolean;
  disabled?: boolean;
  /** Stands back behind the one that was chosen. */
  dim?: boolean;
}

/** One of the wide buttons of a call. */
export function DarkPill({ label, icon, colour, ink = INK, onPress, busy, disabled, dim }: DarkPillProps) {
  return (
    <TapTarget
      accessibilityLabel={label}
      aria-busy={busy}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.pill, { backgroundColor: colour, opacity: dim ? 0.35 : pressed ? 0.7 : 1 }]}
    >
      {busy ? <ActivityIndicator size={20} color={ink} /> : icon && <Icon name={icon} size={20} color={ink} />}
      <Text style={[font.headline, styles.label, { color: ink }]}>{label}</Text>
    </TapTarget>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: CALL_GROUND },
  screen: { flexGrow: 1, paddingHorizontal: space.xl },
  caller: { color: "#FFFFFF", fontSize: 34, lineHeight: 42, fontWeight: "200", textAlign: "center" },
  status: { color: "#FFFFFF99", fontSize: 17, lineHeight: 22, textAlign: "center" },
  message: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: space.md,
    marginVertical: space.lg,
  },
  icon: {
    width: 88,
    height: 88,
    borderRadius: radius.pill,
    backgroundColor: SEE_THROUGH,
    alignItems: "center",
    justifyContent: "center",
  },
  title: { color: "#FFFFFF", fontSize: 24, lineHeight: 30, fontWeight: "600", textAlign: "center" },
  words: { color: "#FFFFFFD9", fontSize: 19, lineHeight: 27, textAlign: "center" },
  buttons: { gap: space.md },
  pill: {
    minHeight: 56,
    flexDirection: "row",
    alignItems: "center",
    justifyContent: "center",
    gap: space.sm,
    paddingHorizontal: space.lg,
    paddingVertical: space.sm,
    borderRadius: radius.pill,
  },
  label: { flexShrink: 1, textAlign: "center" },
});
