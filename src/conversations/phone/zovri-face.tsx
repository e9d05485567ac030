import { StyleSheet, Text, View } from "react-native";
import { gradient } from "@/screen-kit/gradient";

/** The assistant, as a caller's picture. */
export const ZovriFace = ({ size = 96 }: { size?: number }) => (
  <View aria-hidden style={[styles.face, { width: size, height: size, borderRadius: size / 2 }]}>
    <Text allowFontScaling={false} style={[styles.letter, { fontSize: size * 0.42 }]}>
      Z
    </Text>
  </View>
);

const styles = StyleSheet.create({
  face: { ...gradient(["#8B5CF6", "#D946EF"], 135), alignItems: "center", justifyContent: "center" },
  letter: { color: "#FFFFFF", fontWeight: "600" },
});
