import { StyleSheet, Text, View } from "react-native";
import { badgeText } from "@/app-frame/bar-screens";
import { gradientCss, painted } from "@/screen-kit/gradient";
import { Icon } from "@/screen-kit/icon";
import { radius } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import type { Waiting } from "../waiting";
import { appFor } from "./home-apps";

const WHITE = "#FFFFFF";
const [RED, ORANGE] = ["#E5372B", "#EA7A0C"];
/** Lightens the upper half. */
const GLOSS = "linear-gradient(180deg, rgba(255,255,255,0.26) 0%, rgba(255,255,255,0) 52%)";
const ANGLE = 165;

interface AppIconProps {
  /** A key of the apps. */
  app: string;
  size: number;
  badge?: Waiting;
}

export function AppIcon({ app: key, size, badge }: AppIconProps) {
  const app = appFor(key);
  if (!app) return null;
  const { icon, colours } = app;
  const count = badgeText(badge?.count);
  return (
    <View
      style={[
        styles.icon,
        { width: size, height: size, borderRadius: size * 0.24 },
        painted(colours.at(-1), `${GLOSS}, ${gradientCss(colours, ANGLE)}`),
      ]}
    >
      <Icon name={icon} size={size / 2} color={WHITE} />
      {count && (
        <View style={[styles.badge, { backgroundColor: badge?.urgent ? ORANGE : RED }]}>
          <Text maxFontSizeMultiplier={1} style={[equalDigits, styles.count]}>
            {count}
          </Text>
        </View>
      )}
    </View>
  );
}

const BADGE = 22;

const styles = StyleSheet.create({
  icon: {
    alignItems: "center",
    justifyContent: "center",
    boxShadow: "0 2px 6px rgba(0, 0, 0, 0.24), inset 0 0 0 0.5px rgba(255, 255, 255, 0.22)",
  },
  badge: {
    position: "absolute",
    top: -6,
    right: -8,
    minWidth: BADGE,
    height: BADGE,
    alignItems: "center",
    justifyContent: "center",
    paddingHorizontal: 6,
    borderWidth: 1.5,
    borderColor: "rgba(255, 255, 255, 0.9)",
    borderRadius: radius.pill,
  },
  count: { fontSize: 12, lineHeight: 16, fontWeight: "700", color: WHITE },
});
