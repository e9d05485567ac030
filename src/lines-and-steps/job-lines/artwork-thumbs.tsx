/*
 * Shows up to eight small pictures of a line's artwork in a wrapping row, followed by the number
 * of those left out, while a screen reader hears one label for the lot.
 */
import { StyleSheet, Text, View } from "react-native";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { font, radius, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { counted } from "@/words/counted";

const MOST = 8;

/** A line's artwork, small. */
export function ArtworkThumbs({ files }: { files: readonly StoredFile[] }) {
  const { input, muted } = useTheme();
  // With 11 files this is 3, so "+3" follows the eight pictures. With 8 or fewer it is 0 or less
  // and nothing follows. The spoken label still counts all 11.
  const more = files.length - MOST;
  return (
    <View accessible accessibilityLabel={counted(files.length, "artwork file")} style={styles.thumbs}>
      {files.slice(0, MOST).map((file) => (
        <AuthImage key={file._id} uri={photoSrc(file)} style={[styles.thumb, { backgroundColor: input }]} />
      ))}
      {more > 0 && <Text style={[font.footnote, equalDigits, { color: muted }]}>{`+${more}`}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  thumbs: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 3, marginTop: 4 },
  thumb: { width: 26, height: 26, borderRadius: radius.sm },
});
