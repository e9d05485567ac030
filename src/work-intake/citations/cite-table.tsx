import { StyleSheet, Text, View } from "react-native";
import type { ProposalLine } from "@/records/job-proposals";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import type { CiteColumn } from "./cited-places";
import { MarkedText } from "./marked-text";

interface CiteTableProps {
  columns: CiteColumn[];
  line?: ProposalLine;
}

/** A quoted row, set upright: each cell beside its heading. */
export function CiteTable({ columns, line }: CiteTableProps) {
  const theme = useTheme();
  const hasHeads = columns.some(({ head }) => head);
  return (
    <View style={[styles.table, { borderColor: theme.border }]}>
      {columns.map(({ head, cell }, index) => (
        <View
          // biome-ignore lint/suspicious/noArrayIndexKey: a row's cells stay where they are, and may say the same
          key={index}
          style={[styles.row, index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.border }]}
        >
          {hasHeads && (
            <Text style={[font.footnote, styles.head, { backgroundColor: theme.input, color: theme.muted }]}>
              {head}
            </Text>
          )}
          <Text style={[font.footnote, styles.cell, { color: theme.text }]}>
            <MarkedText text={cell} line={line} />
          </Text>
        </View>
      ))}
    </View>
  );
}

const around = { paddingHorizontal: space.sm, paddingVertical: 6 };

const styles = StyleSheet.create({
  table: { borderWidth: StyleSheet.hairlineWidth, borderRadius: radius.sm, overflow: "hidden", marginTop: space.xs },
  row: { flexDirection: "row" },
  head: { ...around, width: "36%" },
  cell: { ...around, flex: 1 },
});
