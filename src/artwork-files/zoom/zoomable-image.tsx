import { type Ref, useEffect, useImperativeHandle, useState } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { makeZoom, type ZoomListeners } from "./make-zoom";
import { fittedSize, type Size } from "./zoom-view";

const STEP = 1.75;

/** For buttons that zoom. */
export interface ZoomHandle {
  zoomIn(): void;
  zoomOut(): void;
  /** Shows the whole picture again. */
  fit(): void;
}

interface ZoomableImageProps extends ZoomListeners {
  uri: string;
  /** Says what the picture is, for those who can't see it. */
  label: string;
  onLoaded?: () => void;
  onError?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<ZoomHandle>;
}

/** A picture to pinch, move and double-tap. */
export function ZoomableImage({ uri, label, onLoaded, onError, style, ref, ...listeners }: ZoomableImageProps) {
  const { onZoomChange, onScaleChange, onLongPress } = listeners;
  const [zoom] = useState(makeZoom);
  const [frame, setFrame] = useState<Size>();
  const [picture, setPicture] = useState<Size>();
  useEffect(
    () => zoom.listen({ onZoomChange, onScaleChange, onLongPress }),
    [zoom, onZoomChange, onScaleChange, onLongPress],
  );
  useEffect(() => () => zoom.listen({}), [zoom]);
  useImperativeHandle(
    ref,
    () => ({ zoomIn: () => zoom.step(STEP), zoomOut: () => zoom.step(1 / STEP), fit: zoom.fit }),
    [zoom],
  );
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      accessibilityHint="Pinch or double-tap to zoom in"
      onLayout={({ nativeEvent: { layout } }) => {
        setFrame(layout);
        zoom.setFrame(layout);
      }}
      {...zoom.handlers}
      style={[styles.frame, style]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.layer, { transform: zoom.transform }]}>
        <AuthImage
          uri={uri}
          // By any other fit the phone keeps no more of it than fills the screen, and small print stays a blur however far
          // one zooms. This one keeps all of it that the phone can draw; it takes the picture's own shape.
          contentFit="fill"
          onLoad={({ source }) => {
            setPicture(source);
            zoom.setPicture(source);
            onLoaded?.();
          }}
          onError={onError}
          style={frame && picture ? fittedSize(frame, picture) : [StyleSheet.absoluteFill, styles.shapeless]}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: "hidden" },
  // Touches are measured from the frame, so none may end on the picture.
  layer: { alignItems: "center", justifyContent: "center", pointerEvents: "none" },
  shapeless: { opacity: 0 },
});
