import { StyleSheet, Text, View } from "react-native";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/auth-image";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { LongRows } from "@/screen-kit/long-rows";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { photoCaption } from "./install-files";

const IN_A_ROW = 3;

interface PhotoGridProps {
  photos: StoredFile[];
  onOpen: (index: number) => void;
}

/** Photos in rows of three. A job can have hundreds: they are drawn, and loaded, as they come near. */
export function PhotoGrid({ photos, onOpen }: PhotoGridProps) {
  const rows = Array.from({ length: Math.ceil(photos.length / IN_A_ROW) }, (_, row) =>
    photos.slice(row * IN_A_ROW, (row + 1) * IN_A_ROW),
  );
  return (
    <LongRows
      data={rows}
      plain
      keyExtractor={([first]) => first?._id ?? ""}
      renderItem={({ item: row, index }) => (
        <View style={styles.row}>
          {row.map((photo, place) => (
            <Photo key={photo._id} photo={photo} onPress={() => onOpen(index * IN_A_ROW + place)} />
          ))}
        </View>
      )}
    />
  );
}

function Photo({ photo, onPress }: { photo: StoredFile; onPress: () => void }) {
  const { input, muted } = useTheme();
  const caption = photoCaption(photo);
  return (
    <TapArea accessibilityLabel={caption ?? "Photo"} hitSlop={0} onPress={onPress} style={styles.cell}>
      <AuthImage uri={photoSrc(photo)} style={[styles.picture, { backgroundColor: input }]} />
      {!!caption && (
        <Text numberOfLines={1} style={[font.caption, { color: muted }]}>
          {caption}
        </Text>
      )}
    </TapArea>
  );
}

const gap = space.sm;

const styles = StyleSheet.create({
  row: { flexDirection: "row", marginHorizontal: -gap / 2, paddingBottom: space.md },
  cell: { width: `${100 / IN_A_ROW}%`, paddingHorizontal: gap / 2, gap: space.xs },
  picture: { width: "100%", aspectRatio: 1, borderRadius: radius.md },
});
