import { StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme, useTint } from "@/screen-kit/theme";
import { widgetFor } from "../home-widgets";
import { openBarScreen } from "./open-bar-screen";

/** The way to the assistant, across the page. */
export function AssistantBar() {
  const theme = useTheme();
  const tint = useTint();
  const about = widgetFor("assistant");
  if (!about) return null;
  const { fg, bg } = tint(about.colour);
  return (
    <TapArea
      accessibilityLabel={about.title}
      hitSlop={0}
      onPress={() => openBarScreen("assistant")}
      style={[styles.bar, { backgroundColor: theme.card, borderColor: theme.border }]}
    >
      <View style={[styles.square, { backgroundColor: bg }]}>
        <Icon name={about.icon} size={20} color={fg} />
      </View>
      <View style={styles.words}>
        <Text numberOfLines={1} style={[font.callout, styles.title, { color: theme.text }]}>
          {about.title}
        </Text>
        <Text numberOfLines={1} maxFontSizeMultiplier={1} style={[font.footnote, { color: theme.muted }]}>
          {about.about}
        </Text>
      </View>
      <Icon name="chevron-forward" size={17} color={theme.faint} />
    </TapArea>
  );
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 62,
    flexDirection: "row",
    alignItems: "center",
    gap: space.md,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.xl,
  },
  square: { width: 38, height: 38, alignItems: "center", justifyContent: "center", borderRadius: radius.md },
  words: { flex: 1 },
  title: { fontWeight: "700" },
});
