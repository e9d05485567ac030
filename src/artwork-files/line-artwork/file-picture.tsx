import { StyleSheet, View } from "react-native";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";

/** A small picture of a file or page; without an address, a sheet of paper. */
export function FilePicture({ uri }: { uri?: string }) {
  const { input, muted } = useTheme();
  const tile = [styles.tile, { backgroundColor: input }];
  if (uri) return <AuthImage uri={uri} style={tile} />;
  return (
    <View style={tile}>
      <Icon name="document-outline" size={22} color={muted} />
    </View>
  );
}

const styles = StyleSheet.create({
  tile: { width: 48, height: 48, borderRadius: radius.sm + 2, alignItems: "center", justifyContent: "center" },
});
