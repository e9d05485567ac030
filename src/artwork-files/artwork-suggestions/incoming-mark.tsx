import { StyleSheet, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { AuthImage } from "@/screen-kit/files/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";
import { ServiceMark } from "./service-mark";

interface IncomingMarkProps {
  entry: Pick<ArtworkSuggestion, "kind" | "service" | "thumbnailUrl">;
  icon: IconName;
  size: number;
}

/** The picture of something that came in. An icon stands behind it until it is there, and where it can't be shown. */
export function IncomingMark({ entry: { kind, service, thumbnailUrl }, icon, size }: IncomingMarkProps) {
  const { input, muted } = useTheme();
  if (kind === "link" && service && !thumbnailUrl) return <ServiceMark service={service} size={size} />;
  return (
    <View style={[styles.mark, { width: size, height: size, backgroundColor: input }]}>
      <Icon name={icon} size={size / 2} color={muted} />
      {thumbnailUrl && (
        <AuthImage uri={sourceUrl({ path: thumbnailUrl })} contentFit="cover" style={StyleSheet.absoluteFill} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { borderRadius: radius.sm, overflow: "hidden", alignItems: "center", justifyContent: "center" },
});
