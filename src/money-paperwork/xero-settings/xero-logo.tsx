import { Text, View } from "react-native";

/** The mark by which people know what is in Xero. */
export const XeroLogo = ({ size = 16 }: { size?: number }) => (
  <View
    accessible
    accessibilityRole="image"
    accessibilityLabel="Xero"
    style={{
      width: size,
      height: size,
      borderRadius: size / 2,
      backgroundColor: "#13B5EA",
      alignItems: "center",
      justifyContent: "center",
    }}
  >
    <Text
      allowFontScaling={false}
      style={{ color: "#FFFFFF", fontSize: size * 0.5, lineHeight: size, fontWeight: "800" }}
    >
      x
    </Text>
  </View>
);
