import { useEffect, useState } from "react";
import { FlatList, StatusBar, StyleSheet, Text, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { Overlay } from "@/platform/overlay";
import type { StoredFile } from "@/records/files";
import { photoSrc } from "@/screen-kit/files/photo-src";
import { shareFile } from "@/screen-kit/files/share-file";
import { Icon } from "@/screen-kit/icon";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { ZoomableImage } from "../zoom/zoomable-image";
import { PhotoPanel } from "./photo-panel";
import { useTurnedPhone } from "./use-turned-phone";

interface PhotoViewerProps {
  photos: StoredFile[];
  /** Which one to start at; the viewer is closed without it. */
  index?: number;
  onClose: () => void;
  /** Lets the user say which line of the job a photo shows. */
  jobId?: string;
  onOpenJob?: (id: string) => void;
  onOpenProduct?: (id: string) => void;
  removable?: boolean;
}

/** Photos over the whole screen, to swipe through. */
export function PhotoViewer({ index, ...viewer }: PhotoViewerProps) {
  const { photos, onClose } = viewer;
  const isOpen = index !== undefined;
  const isEmpty = photos.length === 0;
  // Else it would open by itself with the next photo that somebody adds.
  useEffect(() => {
    if (isOpen && isEmpty) onClose();
  }, [isOpen, isEmpty, onClose]);
  if (!isOpen || isEmpty) return null;
  return (
    <Overlay fade onClose={onClose}>
      <OpenPhotos key={index} index={index} {...viewer} />
    </Overlay>
  );
}

function OpenPhotos({ photos, index, onClose, ...panel }: PhotoViewerProps & { index: number }) {
  useTurnedPhone();
  const { width, height } = useWindowDimensions();
  const { top, left } = useSafeAreaInsets();
  const shown = useStandingOrder(photos);
  const [chosen, setChosen] = useState(Math.min(index, photos.length - 1));
  const [isZoomed, setIsZoomed] = useState(false);
  const current = Math.min(chosen, shown.length - 1);
  const photo = shown[current];
  return (
    <View style={styles.ground}>
      <StatusBar barStyle="light-content" />
      <FlatList
        // A turned phone has pages of another width.
        key={width}
        horizontal
        pagingEnabled
        scrollEnabled={!isZoomed}
        showsHorizontalScrollIndicator={false}
        data={shown}
        keyExtractor={({ _id }) => _id}
        renderItem={({ item }) => (
          <ZoomableImage
            uri={photoSrc(item)}
            label={item.name}
            onZoomChange={setIsZoomed}
            onLongPress={() => share(item)}
            style={{ width, height }}
          />
        )}
        getItemLayout={(_photos, index) => ({ length: width, offset: width * index, index: index })}
        initialScrollIndex={current}
        initialNumToRender={1}
        maxToRenderPerBatch={2}
        windowSize={3}
        scrollEventThrottle={50}
        onScroll={({ nativeEvent }) => setChosen(Math.round(nativeEvent.contentOffset.x / width))}
      />
      <View style={[styles.top, { top: top + space.sm }]}>
        <TapArea accessibilityLabel="Close" onPress={onClose} style={[styles.close, { left: left + space.lg }]}>
          <Icon name="close" size={26} color="#FFFFFF" />
        </TapArea>
        {shown.length > 1 && (
          <Text style={[font.callout, equalDigits, styles.place]}>{`${current + 1} of ${shown.length}`}</Text>
        )}
      </View>
      {photo && <PhotoPanel photo={photo} onShare={() => share(photo)} onClose={onClose} {...panel} />}
    </View>
  );
}

const share = ({ _id: id, name, mimeType }: StoredFile) => shareFile({ id }, name, mimeType);

/** The photos as they stood when the viewer opened: one that comes in meanwhile doesn't push away the one on screen. */
function useStandingOrder(photos: StoredFile[]): StoredFile[] {
  const [ids] = useState(() => photos.map(({ _id }) => _id));
  const byId = new Map(photos.map((photo) => [photo._id, photo]));
  return ids.flatMap((id) => byId.get(id) ?? []);
}

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: "#000000" },
  top: {
    position: "absolute",
    left: 0,
    right: 0,
    minHeight: 48,
    alignItems: "center",
    justifyContent: "center",
    pointerEvents: "box-none",
  },
  close: {
    position: "absolute",
    width: 48,
    height: 48,
    borderRadius: radius.pill,
    alignItems: "center",
    justifyContent: "center",
    backgroundColor: "#00000088",
  },
  place: {
    paddingHorizontal: space.md,
    paddingVertical: space.xs,
    borderRadius: radius.pill,
    overflow: "hidden",
    color: "#FFFFFF",
    fontWeight: "600",
    backgroundColor: "#00000088",
  },
});
