import { StyleSheet, View } from "react-native";
import { ServiceMark } from "@/artwork-files/artwork-suggestions/service-mark";
import type { EmailJobFile } from "@/records/email-files";
import { AuthImage } from "@/screen-kit/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";
import { fileIcon } from "./file-words";

const SIDE = 32;

/** The picture of something that came with an e-mail. An icon stands behind it where it can't be shown. */
export function FileMark({ file: { kind, name, service, thumbnailUrl } }: { file: EmailJobFile }) {
  const { input, faint } = useTheme();
  if (!thumbnailUrl && kind === "link" && service) return <ServiceMark service={service} size={SIDE} />;
  return (
    <View style={[styles.mark, { backgroundColor: input }]}>
      <Icon name={fileIcon(name)} size={18} color={faint} />
      {thumbnailUrl && (
        <AuthImage uri={sourceUrl({ path: thumbnailUrl })} contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    width: SIDE,
    height: SIDE,
    borderRadius: radius.sm,
    overflow: "hidden",
    alignItems: "center",
    justifyContent: "center",
  },
});
