import { StyleSheet, Text } from "react-native";
import type { StoredFile } from "@/records/files";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { PictureRows } from "@/screen-kit/files/picture-rows";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { photoCaption } from "./install-files";

interface PhotoGridProps {
  photos: StoredFile[];
  onOpen: (index: number) => void;
}

/** A job's photos, with what each shows. */
export const PhotoGrid = ({ photos, onOpen }: PhotoGridProps) => (
  <PictureRows
    pictures={photos}
    inARow={3}
    render={(photo, index) => <Photo photo={photo} onPress={() => onOpen(index)} />}
  />
);

function Photo({ photo, onPress }: { photo: StoredFile; onPress: () => void }) {
  const { input, muted } = useTheme();
  const caption = photoCaption(photo);
  return (
    <TapArea accessibilityLabel={caption ?? "Photo"} hitSlop={0} onPress={onPress} style={styles.photo}>
      <AuthImage uri={photoSrc(photo)} style={[styles.picture, { backgroundColor: input }]} />
      {!!caption && (
        <Text numberOfLines={1} style={[font.caption, { color: muted }]}>
          {caption}
        </Text>
      )}
    </TapArea>
  );
}

const styles = StyleSheet.create({
  photo: { gap: space.xs },
  picture: { width: "100%", aspectRatio: 1, borderRadius: radius.md },
});
