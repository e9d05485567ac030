import { ActivityIndicator, Pressable, StyleSheet, Text, View } from "react-native";
import { displaysInline, shownPictureUrl } from "@/records/picture-formats";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { ChatPicture } from "./reply-pieces";

interface PictureViewProps {
  picture: ChatPicture;
  onPress: (picture: ChatPicture) => void;
}

export function PictureView({ picture, onPress }: PictureViewProps) {
  const theme = useTheme();
  const { url, name, width, height } = picture;
  const path = displaysInline(undefined, name) ? url : (shownPictureUrl(url) ?? url);
  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={`${name}. Use as artwork, add to a job or open`}
      onPress={() => onPress(picture)}
      style={styles.picture}
    >
      <AuthImage
        uri={sourceUrl({ path })}
        contentFit="contain"
        style={[styles.frame, { aspectRatio: width / height, backgroundColor: theme.input }]}
      />
      <Text style={[font.caption, { color: theme.muted }]}>Tap to use as artwork or add to a job</Text>
    </Pressable>
  );
}

const SHAPES: ReadonlyMap<unknown, number> = new Map([
  ["wide", 3 / 2],
  ["tall", 2 / 3],
]);

/** Holds the place of a picture while it is made. */
export function MakingPicture({ shape }: { shape: unknown }) {
  const theme = useTheme();
  return (
    <View
      style={[
        styles.picture,
        styles.frame,
        styles.making,
        { aspectRatio: SHAPES.get(shape) ?? 1 },
        { backgroundColor: theme.input },
      ]}
    >
      <ActivityIndicator color={theme.primary} />
      <Text style={[font.callout, { color: theme.text }]}>Making the picture…</Text>
      <Text style={[font.caption, { color: theme.muted }]}>Usually under a minute</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { width: 280, maxWidth: "100%", gap: space.xs },
  frame: { borderRadius: radius.lg },
  making: { alignItems: "center", justifyContent: "center" },
});
