import { StyleSheet, Text, View } from "react-native";
import { str } from "@/records/attributes";
import { lineAttributes, lineCode } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { font, space, useTheme } from "@/screen-kit/theme";
import { size } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import type { SheetLine } from "./sheet-lines";

interface ItemCellProps extends SheetLine {
  /** Which fields of a line the role sees. */
  field: RoleAccess["field"];
}

/** What a row of the sheet is about. Rows are of one height, so its words are cut at any size of text. */
export function ItemCell({ item, isPart, field }: ItemCellProps) {
  const { muted, text } = useTheme();
  const attributes = lineAttributes(item);
  const { quantity = 0, width_mm, height_mm, material } = attributes;
  const code = field("code") && lineCode(attributes);
  const small = [
    (field("width") || field("height")) && size(width_mm, height_mm),
    field("material") && str(material),
  ].filter(Boolean);
  return (
    <View accessible style={[styles.cell, isPart && styles.part]}>
      <View style={styles.first}>
        <Text numberOfLines={2} style={[font.footnote, styles.name, { color: muted }]}>
          {isPart && "↳ "}
          {!!code && `${code} `}
          <Text style={[!isPart && styles.bold, { color: text }]}>{item.name}</Text>
        </Text>
        {field("quantity") && quantity > 1 && (
          <Text style={[font.footnote, { color: muted }]}>{`×${inDigits(quantity)}`}</Text>
        )}
      </View>
      {small.length > 0 && (
        <Text numberOfLines={1} style={[styles.small, { color: muted }]}>
          {small.join(" · ")}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  cell: { flex: 1, justifyContent: "center", gap: 1, paddingHorizontal: space.sm },
  part: { paddingLeft: space.lg },
  // However long its name, how many there are is never cut.
  first: { flexDirection: "row", gap: space.xs },
  name: { flexShrink: 1 },
  small: { fontSize: 12, lineHeight: 14 },
  bold: { fontWeight: "600" },
});
