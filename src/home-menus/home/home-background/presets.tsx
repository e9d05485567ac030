import { StyleSheet, Text, View } from "react-native";
import { gradient } from "@/screen-kit/gradient";
import { Icon } from "@/screen-kit/icon";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { setWallpaper } from "../home-store";
import { presetFor, WALLPAPERS, type Wallpaper } from "../wallpapers";

/** The backgrounds that come with the app. */
export function Presets({ wallpaper }: { wallpaper: Wallpaper }) {
  const theme = useTheme();
  const current = presetFor(wallpaper);
  return (
    <Section title="Colours" plain>
      <View style={styles.tiles}>
        {WALLPAPERS.map((preset) => {
          const { key, name, colours } = preset;
          const isCurrent = preset === current;
          return (
            <TapArea
              key={key}
              accessibilityLabel={`${name} background`}
              aria-selected={isCurrent}
              hitSlop={0}
              onPress={() => setWallpaper({ kind: "preset", key })}
              style={styles.tile}
            >
              <View
                style={[
                  styles.swatch,
                  colours ? gradient(colours) : { backgroundColor: theme.bg },
                  isCurrent ? [styles.thick, { borderColor: theme.primary }] : { borderColor: theme.border },
                ]}
              >
                {isCurrent && <Icon name="checkmark-circle" size={28} color={colours ? "#FFFFFF" : theme.primary} />}
              </View>
              <Text
                numberOfLines={1}
                style={[font.footnote, isCurrent ? [styles.chosen, { color: theme.primary }] : { color: theme.text }]}
              >
                {name}
              </Text>
            </TapArea>
          );
        })}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({
  // Each tile brings its own gap, so that three fill a row at any width.
  tiles: { flexDirection: "row", flexWrap: "wrap", marginHorizontal: -space.xs - 2, rowGap: space.md },
  tile: { width: "33.33%", alignItems: "center", gap: space.xs, paddingHorizontal: space.xs + 2 },
  swatch: {
    width: "100%",
    aspectRatio: 4 / 5,
    alignItems: "center",
    justifyContent: "center",
    borderWidth: 1,
    borderRadius: radius.lg,
  },
  thick: { borderWidth: 3 },
  chosen: { fontWeight: "700" },
});
