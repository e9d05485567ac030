import { useEffect, useState } from "react";
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from "react-native";
import { AuthImage } from "@/screen-kit/auth-image";
import { makeZoom, type ZoomListeners } from "./make-zoom";

interface ZoomableImageProps extends ZoomListeners {
  uri: string;
  /** Says what the picture is, for those who can't see it. */
  label: string;
  style?: StyleProp<ViewStyle>;
}

/** A picture to pinch, move and double-tap. */
export function ZoomableImage({ uri, label, style, onZoomChange, onLongPress }: ZoomableImageProps) {
  const [zoom] = useState(makeZoom);
  useEffect(() => zoom.listen({ onZoomChange, onLongPress }), [zoom, onZoomChange, onLongPress]);
  useEffect(() => () => zoom.listen({}), [zoom]);
  return (
    <View
      accessible
      accessibilityRole="image"
      accessibilityLabel={label}
      accessibilityHint="Pinch or double-tap to zoom in"
      onLayout={({ nativeEvent }) => zoom.setFrame(nativeEvent.layout)}
      {...zoom.handlers}
      style={[styles.frame, style]}
    >
      <Animated.View style={[StyleSheet.absoluteFill, styles.layer, { transform: zoom.transform }]}>
        <AuthImage
          uri={uri}
          contentFit="contain"
          onLoad={({ source }) => zoom.setPicture(source)}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: "hidden" },
  // Touches are measured from the frame, so none may end on the picture.
  layer: { pointerEvents: "none" },
});
