import { StyleSheet, View } from "react-native";
import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { AuthImage } from "@/screen-kit/auth-image";
import { sourceUrl } from "@/screen-kit/files/file-source";
import { Icon, type IconName } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";
import { ServiceMark } from "./service-mark";

const ICONS: Record<ArtworkSuggestion["kind"], IconName> = {
  zip: "archive-outline",
  link: "link-outline",
  file: "document-outline",
};

const SIDE = 48;

/** The picture of something that came in. An icon stands behind it until it is there, and where it can't be shown. */
export function EntryMark({ entry: { kind, service, thumbnailUrl } }: { entry: ArtworkSuggestion }) {
  const { input, muted } = useTheme();
  if (kind === "link" && service) return <ServiceMark service={service} size={SIDE} />;
  return (
    <View style={[styles.mark, { backgroundColor: input }]}>
      <Icon name={ICONS[kind] ?? ICONS.file} size={SIDE / 2} color={muted} />
      {kind === "file" && thumbnailUrl && (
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
