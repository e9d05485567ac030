import { ActivityIndicator, StyleSheet, Text, View, type ViewProps } from "react-native";
import type { IconName } from "@/platform/icon-name";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useTravelTime } from "@/screen-kit/travel/travel-times";
import { driveLabel, driveSaying, trafficIsSlow } from "@/screen-kit/travel/travel-words";
import { Icon } from "./icon";
import { TapBox } from "./tap-box";
import { font, radius, space, useTheme } from "./theme";
import { equalDigits } from "./theme-tokens";

export interface QuickAction {
  label: string;
  icon: IconName;
  onPress: () => void;
  busy?: boolean;
  /** An address: the tile then shows how long the drive there takes now. */
  drive?: string;
}

/** What is done most on a screen, as a row of equal tiles. */
export function QuickActions({ actions }: { actions: QuickAction[] }) {
  const hasDrive = actions.some(({ drive }) => drive);
  // Another one makes the others narrower.
  usePushesOn(actions.length);
  return (
    <View style={styles.row}>
      {actions.map((action) => (
        <QuickActionTile key={action.label} {...action} style={!hasDrive && styles.centred} />
      ))}
    </View>
  );
}

function QuickActionTile({ label, icon, onPress, busy = false, drive, style }: QuickAction & Pick<ViewProps, "style">) {
  const theme = useTheme();
  const travel = useTravelTime(drive);
  const time = travel?.time;
  return (
    <TapBox
      accessibilityLabel={time ? `${label}, ${driveSaying(time, travel.from)}` : label}
      aria-busy={busy}
      disabled={busy}
      onPress={onPress}
      style={[styles.tile, { borderColor: theme.border }, style]}
    >
      {busy ? (
        <ActivityIndicator size={22} color={theme.primary} />
      ) : (
        <Icon name={icon} size={22} color={theme.primary} />
      )}
      <Text numberOfLines={1} maxFontSizeMultiplier={1.1} style={[font.caption, styles.label, { color: theme.text }]}>
        {label}
      </Text>
      {time && (
        <Text
          numberOfLines={1}
          maxFontSizeMultiplier={1.1}
          style={[font.caption, equalDigits, { color: trafficIsSlow(time) ? theme.warning : theme.muted }]}
        >
          {driveLabel(time.minutes)}
        </Text>
      )}
    </TapBox>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.sm },
  tile: {
    flex: 1,
    // High enough for a drive time, so that nothing jumps when it arrives.
    minHeight: 84,
    paddingVertical: 10,
    paddingHorizontal: 2,
    alignItems: "center",
    gap: 2,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
  },
  // Without a drive time below, the words stand in the middle.
  centred: { justifyContent: "center" },
  label: { fontWeight: "600", marginTop: 2 },
});
