import { Image } from "expo-image";
import { type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { gradient } from "@/screen-kit/gradient";
import { useTheme } from "@/screen-kit/theme";
import { PHOTO_SOFT, presetFor, type Wallpaper } from "./wallpapers";

/** The background of Home, behind whatever follows it. */
export function WallpaperView({ wallpaper, style }: { wallpaper: Wallpaper; style?: StyleProp<ViewStyle> }) {
  const { bg } = useTheme();
  if (wallpaper.kind === "photo") {
    const { uri, dim, soft } = wallpaper;
    return (
      <View style={[styles.full, styles.behindPhoto, style]}>
        <Image
          source={{ uri }}
          contentFit="cover"
          transition={150}
          blurRadius={soft ? PHOTO_SOFT : 0}
          style={[styles.full, soft && styles.soft]}
        />
        {dim > 0 && <View style={[styles.full, { backgroundColor: "#000000", opacity: dim }]} />}
      </View>
    );
  }
  const colours = presetFor(wallpaper)?.colours;
  return <View style={[styles.full, colours ? gradient(colours) : { backgroundColor: bg }, style]} />;
}

const styles = StyleSheet.create({
  full: { position: "absolute", left: 0, right: 0, top: 0, bottom: 0 },
  behindPhoto: { backgroundColor: "#111111", overflow: "hidden" },
  // The blur fades towards the edges, which so lie outside.
  soft: { transform: [{ scale: 1.08 }] },
});
