import type { RefObject } from "react";
import { StyleSheet, Text, View } from "react-native";
import { Announced } from "@/screen-kit/announced";
import { GlyphButton } from "@/screen-kit/glyph-button";
import { font, space } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { MAX_ZOOM } from "../zoom/zoom-view";
import type { ZoomHandle } from "../zoom/zoomable-image";

interface PagesBarProps {
  word: string;
  number: number;
  total: number;
  /** Missing on the first page, and its fellow on the last. */
  onPrevious?: () => void;
  onNext?: () => void;
  isZoomed: boolean;
  scale: number;
  zoom: RefObject<ZoomHandle | null>;
}

/** Which page it is, with the buttons that turn and zoom. */
export function PagesBar({ word, number, total, onPrevious, onNext, isZoomed, scale, zoom }: PagesBarProps) {
  const called = word.toLowerCase();
  return (
    <View style={styles.bar}>
      <View style={styles.side}>
        {(onPrevious || onNext) && (
          <>
            <GlyphButton
              look="dark"
              icon="chevron-back"
              label={`Previous ${called}`}
              disabled={!onPrevious}
              onPress={() => onPrevious?.()}
            />
            <Announced from={String(number)} style={styles.place}>
              <Text style={[font.callout, equalDigits, styles.words]}>
                {/* Where it takes two lines, each number stays with its word. */}
                {`${word}\u00A0${number} of\u00A0${total}`}
              </Text>
            </Announced>
            <GlyphButton
              look="dark"
              icon="chevron-forward"
              label={`Next ${called}`}
              disabled={!onNext}
              onPress={() => onNext?.()}
            />
          </>
        )}
      </View>
      <GlyphButton
        look="dark"
        icon="remove"
        label="Zoom out"
        disabled={!isZoomed}
        onPress={() => zoom.current?.zoomOut()}
      />
      <GlyphButton
        look="dark"
        icon="scan-outline"
        label="Fit to screen"
        disabled={!isZoomed}
        onPress={() => zoom.current?.fit()}
      />
      <GlyphButton
        look="dark"
        icon="add"
        label="Zoom in"
        disabled={scale >= MAX_ZOOM - 0.01}
        onPress={() => zoom.current?.zoomIn()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "center",
    gap: space.xs,
    paddingHorizontal: space.sm,
    paddingVertical: space.md,
  },
  side: { flex: 1, flexDirection: "row", alignItems: "center", gap: space.xs },
  place: { flexShrink: 1 },
  words: { textAlign: "center", color: "#FFFFFF", fontWeight: "600" },
});
