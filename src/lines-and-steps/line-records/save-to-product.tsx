/*
 * Shows a footnote saying that a line differs from its product, and a tap opens the saving screen
 * with the line's ID. It neither compares nor saves: whoever renders it has already found the
 * difference.
 */
import { StyleSheet, Text } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { LineItem } from "@/records/lines";
import { TapArea } from "@/screen-kit/tap-area";
import { font, useTheme } from "@/screen-kit/theme";

/** Leads from a line that has been changed to saving it back to its product. */
export function SaveToProduct({ line: { _id, name }, product }: { line: LineItem; product: string }) {
  const { muted, primary } = useTheme();
  return (
    <TapArea
      accessibilityLabel={`${name} differs from ${product}. Save to product`}
      onPress={() => openScreen("/jobs/save-to-product", { lineId: _id })}
    >
      <Text style={[font.footnote, { color: muted }]}>
        {`Differs from ${product} · `}
        <Text style={[styles.link, { color: primary }]}>Save to product…</Text>
      </Text>
    </TapArea>
  );
}

/**
 * The inner text inherits the footnote font from the text around it, so only what differs is set.
 */
const styles = StyleSheet.create({
  link: { textDecorationLine: "underline", fontWeight: "600" },
});
