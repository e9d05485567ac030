import { StyleSheet, Text, View } from "react-native";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/auth-image";
import { AndMore, useCapped } from "@/screen-kit/capped-rows";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { photoCaption } from "./install-files";

/** Ten rows; a job can have hundreds, and they load over the phone's signal. */
const SHOWN_AT_FIRST = 30;

interface PhotoGridProps {
  photos: StoredFile[];
  onOpen: (index: number) => void;
}

/** Photos in rows of three. */
export function PhotoGrid({ photos, onOpen }: PhotoGridProps) {
  const { input, muted } = useTheme();
  const { shown, extra, showAll } = useCapped(photos, SHOWN_AT_FIRST);
  return (
    <>
      <View style={styles.grid}>
        {shown.map((photo, index) => {
          const caption = photoCaption(photo);
          return (
            <TapArea
              key={photo._id}
              accessibilityLabel={caption ?? "Photo"}
              hitSlop={0}
              onPress={() => onOpen(index)}
              style={styles.cell}
            >
              <AuthImage uri={photoSrc(photo)} style={[styles.picture, { backgroundColor: input }]} />
              {!!caption && (
                <Text numberOfLines={1} style={[font.caption, { color: muted }]}>
                  {caption}
                </Text>
              )}
            </TapArea>
          );
        })}
      </View>
      <AndMore count={extra} noun={{ one: "photo", many: "photos" }} onPress={showAll} />
    </>
  );
}

const gap = space.sm;

const styles = StyleSheet.create({
  grid: { flexDirection: "row", flexWrap: "wrap", rowGap: space.md, marginHorizontal: -gap / 2 },
  cell: { width: `${100 / 3}%`, paddingHorizontal: gap / 2, gap: space.xs },
  picture: { width: "100%", aspectRatio: 1, borderRadius: radius.md },
});
