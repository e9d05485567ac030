import { StyleSheet, Text, View } from "react-native";
import type { IconName } from "@/platform/icon-name";
import type { ShareService } from "@/records/incoming-artwork";
import { Icon } from "@/screen-kit/icon";
import { radius, useTheme } from "@/screen-kit/theme";

/** Those whose own sign is among the icons; the others are known by a word. */
const GLYPHS: Partial<Record<ShareService, { name: IconName; color: string }>> = {
  dropbox: { name: "logo-dropbox", color: "#0061FF" },
  google: { name: "logo-google", color: "#1FA463" },
  onedrive: { name: "cloud", color: "#0078D4" },
};

interface ServiceMarkProps {
  service: ShareService;
  size: number;
}

/** The badge of a service that customers share files by. */
export function ServiceMark({ service, size }: ServiceMarkProps) {
  const { input } = useTheme();
  const glyph = GLYPHS[service];
  const isWeTransfer = service === "wetransfer";
  const ground = glyph ? input : isWeTransfer ? "#17181A" : "#0061D5";
  const shape = { width: size, height: size, borderRadius: isWeTransfer ? size / 2 : radius.sm };
  return (
    <View style={[styles.mark, shape, { backgroundColor: ground }]}>
      {glyph ? (
        <Icon {...glyph} size={Math.round(size / 2)} />
      ) : (
        // It is a picture, so it doesn't grow with the phone's text.
        <Text allowFontScaling={false} style={[styles.word, { fontSize: Math.round(size * 0.36) }]}>
          {isWeTransfer ? "we" : "box"}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: { alignItems: "center", justifyContent: "center" },
  word: { color: "#FFFFFF", fontWeight: "700" },
});
