import { type Ref, useState } from "react";
import { ActivityIndicator, StyleSheet, Text, View } from "react-native";
import { Icon } from "@/screen-kit/icon";
import { font, space } from "@/screen-kit/theme";
import { DarkButton } from "../dark-button";
import type { ZoomListeners } from "../zoom/make-zoom";
import type { Size } from "../zoom/zoom-view";
import { ZoomableImage, type ZoomHandle } from "../zoom/zoomable-image";

/** A page of a file, as the server draws it. */
export interface PagePicture {
  /** Counted from 1. */
  number: number;
  /** The addresses to try for it, one after another. */
  tries: string[];
}

interface OnePageProps extends ZoomListeners {
  page: PagePicture;
  size: Size;
  label: string;
  /** Stands under the spinner, where the picture may take a while. */
  waiting?: string;
  /** No address has given a picture. */
  onNothing?: () => void;
  ref?: Ref<ZoomHandle>;
}

export function OnePage({ page, size, label, waiting, onNothing, ref, ...listeners }: OnePageProps) {
  const [index, setIndex] = useState(0);
  const [isLoaded, setLoaded] = useState(false);
  const address = page.tries[index];
  if (!address) return <NotDrawn size={size} onRetry={() => setIndex(0)} />;
  const tryNext = () => {
    setLoaded(false);
    setIndex(index + 1);
    if (index + 1 >= page.tries.length) onNothing?.();
  };
  return (
    <View style={size}>
      <ZoomableImage
        // Each try begins with the whole picture.
        key={address}
        ref={ref}
        uri={address}
        label={label}
        onLoaded={() => setLoaded(true)}
        onError={tryNext}
        style={styles.picture}
        {...listeners}
      />
      {!isLoaded && (
        <View style={[StyleSheet.absoluteFill, styles.middle, styles.waiting]}>
          <ActivityIndicator size="large" color="#FFFFFF" accessibilityLabel="Loading" />
          {!!waiting && <Text style={[font.callout, styles.quiet]}>{waiting}</Text>}
        </View>
      )}
    </View>
  );
}

function NotDrawn({ size, onRetry }: { size: Size; onRetry: () => void }) {
  return (
    <View style={[size, styles.middle]}>
      <Icon name="document-outline" size={40} color="#FFFFFFB3" />
      <Text style={[font.headline, styles.words]}>This page couldn't be drawn.</Text>
      <Text style={[font.subhead, styles.quiet]}>Share the file to open it in another app.</Text>
      <DarkButton icon="refresh-outline" label="Try again" onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  picture: { flex: 1 },
  middle: { alignItems: "center", justifyContent: "center", gap: space.md, padding: space.xl },
  waiting: { pointerEvents: "none" },
  words: { color: "#FFFFFF", textAlign: "center" },
  quiet: { color: "#FFFFFFB3", textAlign: "center" },
});
