/*
 * Lays out a scan's photos in a grid of three to a row, or shows a hint when there are none. Each
 * `Photo` takes its caption from `photoWords` and opens its address when tapped, provided that is
 * a web link.
 */
import { StyleSheet, Text, View } from "react-native";
import { isWebLink } from "@/platform/link-kinds";
import { openLink } from "@/platform/links";
import type { ScanPhoto } from "@/records/venue-scans";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { photoWords } from "./scan-facts";

/** The views that were saved while scanning. */
export const ScanPhotos = ({ photos }: { photos: ScanPhoto[] }) => (
  <Section title={`Photos (${photos.length})`} plain>
    {photos.length ? (
      <View style={styles.photos}>
        {photos.map((photo) => (
          <Photo key={photo.id} photo={photo} />
        ))}
      </View>
    ) : (
      <Empty
        icon="camera-outline"
        title="No photos on this scan"
        body="Next time, tap the big button while scanning to save a view."
      />
    )}
  </Section>
);

/**
 * A photo without an address still gets a plain box of the picture's size, so the grid keeps its
 * shape. One whose address isn't a web link is drawn but can't be tapped.
 */
function Photo({ photo }: { photo: ScanPhoto }) {
  const { input, muted, primary } = useTheme();
  const { url, camera } = photo;
  const words = photoWords(photo);
  const picture = [styles.picture, { backgroundColor: input }];
  return (
    <TapArea
      accessibilityLabel={words || "Photo"}
      disabled={!isWebLink(url)}
      onPress={() => isWebLink(url) && openLink(url)}
      style={styles.photo}
    >
      {url ? <AuthImage uri={url} style={picture} /> : <View style={picture} />}
      <Text numberOfLines={1} style={[font.caption, { color: camera ? primary : muted }]}>
        {words}
      </Text>
    </TapArea>
  );
}

/**
 * Three photos fill a row exactly: 3 × 31% + 2 × 3.5% = 100%. Anything wider pushes the third one
 * onto the next row.
 */
const styles = StyleSheet.create({
  photos: { flexDirection: "row", flexWrap: "wrap", columnGap: "3.5%", rowGap: space.md },
  photo: { width: "31%", gap: space.xs },
  picture: { aspectRatio: 3 / 4, borderRadius: radius.md },
});
