import { useState } from "react";
import { FlatList, ScrollView, StyleSheet, Text, View } from "react-native";
import type { DriveReading, ReadingCell, ReadingSheet } from "@/records/file-readings";
import { Segments } from "@/screen-kit/choosing/segments";
import { font, space } from "@/screen-kit/theme";
import { light } from "@/screen-kit/theme-tokens";
import { counted } from "@/words/counted";
import { columnWidths, MOST_ROWS, placedCells, sheetsOf } from "./sheet-cells";

/** A workbook to read, sheet by sheet. */
export function SheetView({ reading }: { reading: DriveReading }) {
  const sheets = sheetsOf(reading);
  const [key, setKey] = useState("0");
  const sheet = sheets[Number(key)];
  return (
    <View style={styles.view}>
      {sheets.length > 1 && (
        <View style={styles.sheets}>
          <Segments
            options={sheets.map(({ name }, index) => ({ key: `${index}`, label: name || `Sheet ${index + 1}` }))}
            value={key}
            onChange={setKey}
          />
        </View>
      )}
      {sheet && <Table key={key} sheet={sheet} />}
    </View>
  );
}

function Table({ sheet }: { sheet: ReadingSheet }) {
  const { rows = [] } = sheet;
  const shown = rows.slice(0, MOST_ROWS);
  const widths = columnWidths(sheet, shown);
  return (
    <ScrollView horizontal style={styles.table}>
      <FlatList
        data={shown}
        keyExtractor={(_row, index) => `${index}`}
        renderItem={({ item, index }) => <Line row={item} widths={widths} isFirst={index === 0} />}
        initialNumToRender={30}
        ListFooterComponent={<Rest count={rows.length - shown.length} />}
      />
    </ScrollView>
  );
}

interface LineProps {
  row: ReadingCell[];
  widths: number[];
  isFirst: boolean;
}

const Line = ({ row, widths, isFirst }: LineProps) => (
  <View style={styles.line}>
    {placedCells(row, widths).map(({ column, width, v, bg, fg, b, align }) => (
      <View
        key={column}
        style={[
          styles.cell,
          { width, backgroundColor: bg || "#FFFFFF" },
          isFirst && styles.top,
          column === 0 && styles.left,
        ]}
      >
        <Text
          selectable
          numberOfLines={4}
          style={[
            font.subhead,
            { color: fg || light.text, textAlign: align === "right" || align === "center" ? align : "left" },
            b && styles.bold,
          ]}
        >
          {v}
        </Text>
      </View>
    ))}
  </View>
);

const Rest = ({ count }: { count: number }) =>
  count > 0 && (
    <Text style={[font.footnote, styles.rest]}>
      {`And ${counted(count, "more row")}. Share it to see them all in Excel.`}
    </Text>
  );

const styles = StyleSheet.create({
  view: { flex: 1 },
  sheets: { paddingVertical: space.sm },
  table: { flex: 1, backgroundColor: "#FFFFFF" },
  line: { flexDirection: "row" },
  cell: {
    paddingHorizontal: 6,
    paddingVertical: 5,
    borderColor: light.border,
    borderRightWidth: 1,
    borderBottomWidth: 1,
  },
  top: { borderTopWidth: 1 },
  left: { borderLeftWidth: 1 },
  bold: { fontWeight: "700" },
  rest: { padding: space.lg, color: light.muted },
});
