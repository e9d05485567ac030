/*
 * Draws a job's sheet as two halves: the items on the left, which stay put, and the columns of
 * boxes on the right, which scroll sideways. Both halves draw the same `rows` at the same height,
 * and headings and cells take their width from the same map; that alone keeps them in line. The
 * sideways offset is held in `scrolled`, which also moves the second copy of the headings in the
 * bar on top. Presses go through the one `useSheetTicks`, and while that has an `untold` step, the
 * usage sheet is open for it.
 */
import { type ReactNode, useState } from "react";
import { Animated, StyleSheet, Text, View } from "react-native";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { UsageSheet } from "@/production-floor/usage-sheet/usage-sheet";
import { type LineItem, pieces } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { Hint } from "@/screen-kit/hint";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { useBarOnTop } from "@/screen-kit/page/page-top";
import { RowLine } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";
import { sum } from "@/words/sum";
import { ColumnHeading } from "./column-heading";
import { ItemCell } from "./item-cell";
import type { MadeLine, SheetLine } from "./sheet-lines";
import { productionSheet, type SheetColumn, type SheetRow } from "./sheet-model";
import { useSheetSizes } from "./sheet-sizes";
import { TickBox } from "./tick-box";
import { useSheetTicks } from "./use-sheet-ticks";

interface SheetProps {
  made: readonly MadeLine[];
  /**
   * Have no row; they are only named in the hint below the sheet.
   */
  withoutSteps: readonly LineItem[];
  /** Which fields of a line the role sees. */
  field: RoleAccess["field"];
}

/** What is made down the left side, and beside it a column for each kind of step, scrolling sideways. */
export function Sheet({ made, withoutSteps, field }: SheetProps) {
  const { border, card, successSoft, text } = useTheme();
  const { columns, rows } = productionSheet(made);
  const sizes = useSheetSizes();
  const ticks = useSheetTicks();
  // Adding up the columns gives the same as adding up the rows, since each step on the sheet is
  // counted once in its column and once in its row.
  const count = (what: "done" | "total") => sum(columns.map((column) => column[what]));
  // A column is as wide as its fullest cell needs. At the normal size of text, two steps need 8 +
  // 2 × 34 = 76, which is the usual width, and three need 110. Without rows there are no columns
  // either, so `Math.max` is never left without a number.
  const widths = new Map(
    columns.map(({ key }) => [key, sizes.column(Math.max(...rows.map(({ cells }) => cells.get(key)?.length ?? 0)))]),
  );

  // A row may have no boxes at all, as when its steps are archived. Without the first check its 0
  // of 0 would be coloured as finished.
  const isFinished = ({ done, total }: SheetRow<SheetLine>) => total > 0 && done === total;
  /** One side of every row. */
  const half = (draw: (row: SheetRow<SheetLine>) => ReactNode) => (
    <LongRows
      data={rows}
      keyExtractor={({ line }) => line.item._id}
      renderItem={({ item: row }) => (
        <View style={[styles.row, { height: sizes.row }, isFinished(row) && { backgroundColor: successSoft }]}>
          {draw(row)}
        </View>
      )}
      inset={0}
    />
  );
  // The height of this one word tells `sizes.measure` how much the phone enlarges its text. It has
  // to stay on one line and in the footnote font, whose line height it is divided by, or every row
  // and column would get the wrong size.
  const itemHeading = (
    <View style={[styles.itemHeading, { height: sizes.header }]}>
      <Text accessibilityRole="header" onLayout={sizes.measure} style={[font.footnote, styles.bold, { color: text }]}>
        Item
      </Text>
      <RowLine edge="bottom" inset={0} />
    </View>
  );
  // Stands both in the table and in the bar on top, so a column can be ticked from either.
  // `allTickerOf` gets the rows because the column itself holds only counts, not steps. Where it
  // gives nothing, the heading can't be pressed.
  const columnHeadings = (
    <View style={[styles.row, { height: sizes.header }]}>
      {columns.map((column) => (
        <ColumnHeading
          key={column.key}
          column={column}
          width={widths.get(column.key)}
          onTickAll={ticks.allTickerOf(column, rows)}
        />
      ))}
      <RowLine edge="bottom" inset={0} />
    </View>
  );
  // Made once and kept: a new value on each render would put the headings in the bar back at 0
  // while the table stayed scrolled. Scrolling changes the value without rendering the sheet
  // again.
  const [scrolled] = useState(() => new Animated.Value(0));
  // The bar's headings don't scroll by themselves but are shifted against the table's offset: 100
  // points scrolled move them by -100. The `window` around them cuts off what would otherwise
  // slide over the item heading. What the hook returns goes on the table as its ref.
  const table = useBarOnTop(
    <View style={[styles.halves, styles.onTop, { backgroundColor: card, borderColor: border }]}>
      <View style={[styles.items, { width: sizes.item, borderColor: border }]}>{itemHeading}</View>
      <View style={styles.window}>
        <Animated.View style={[styles.row, { transform: [{ translateX: Animated.multiply(scrolled, -1) }] }]}>
          {columnHeadings}
        </Animated.View>
      </View>
    </View>,
    sizes.header,
  );
  return (
    <View style={styles.sheet}>
      <Hint>
        Tap a box when it's done, or a tick to see who did it and when. {count("done")} of {count("total")} ticked.
      </Hint>
      <Section>
        <View ref={table} style={styles.halves}>
          <View style={[styles.items, { width: sizes.item, borderColor: border }]}>
            {itemHeading}
            {half((row) => (
              <ItemCell {...row.line} field={field} />
            ))}
          </View>
          <Animated.ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={16}
            onScroll={Animated.event([{ nativeEvent: { contentOffset: { x: scrolled } } }], { useNativeDriver: false })}
          >
            <View>
              {columnHeadings}
              {half((row) =>
                columns.map((column) => (
                  <Cell key={column.key} row={row} column={column} width={widths.get(column.key)} ticks={ticks} />
                )),
              )}
            </View>
          </Animated.ScrollView>
        </View>
      </Section>
      {withoutSteps.length > 0 && (
        <Hint>
          No steps yet: {withoutSteps.map(({ name }) => name).join(", ")}. Give them steps on the Items tab to tick them
          off here.
        </Hint>
      )}
      {ticks.untold !== undefined && (
        <UsageSheet
          key={ticks.untold}
          stepId={ticks.untold}
          onClose={ticks.forgetUntold}
          onSaved={() => {
            // Closes the usage sheet as `onClose` does; the refresh comes on top, as only a save
            // has changed something to read again.
            ticks.forgetUntold();
            refreshReads();
          }}
        />
      )}
    </View>
  );
}

/**
 * What a cell needs to find its own steps in the row and draw them.
 */
interface CellProps {
  row: SheetRow<SheetLine>;
  column: SheetColumn;
  width?: number;
  /**
   * Handed down and not called for in each cell, so that all boxes share the state from which
   * `Sheet` reads `untold`.
   */
  ticks: ReturnType<typeof useSheetTicks>;
}

/** The boxes of one line in one column. */
function Cell({ row: { line, cells }, column, width, ticks }: CellProps) {
  const { faint } = useTheme();
  // A line can have several steps in one column, such as two processes with the verb "Cut". Each
  // gets its own box, and a line with none gets a dot.
  const steps = cells.get(column.key) ?? [];
  // A step's own number of pieces goes before that of its line, even when it is 0. Boxes turn
  // narrow from two in a cell on, which is the width that `sizes.column` reckons with.
  return (
    <View style={[styles.cell, { width }]}>
      {steps.map((step) => (
        <TickBox
          key={step._id}
          step={step}
          lineName={line.item.name}
          pieces={step.pieces ?? pieces(line.item)}
          isNarrow={steps.length > 1}
          onPress={ticks.tickerOf(step, line.item)}
        />
      ))}
      {!steps.length && <Text style={[font.body, { color: faint }]}>·</Text>}
    </View>
  );
}

const HAIRLINE = StyleSheet.hairlineWidth;

/**
 * Rows and headings have no height here: it comes from `useSheetSizes`, as it grows with the
 * phone's text. The `overflow` of `window` is what hides the shifted headings.
 */
const styles = StyleSheet.create({
  sheet: { gap: space.md },
  halves: { flexDirection: "row" },
  onTop: { marginHorizontal: parts.page.padding, borderLeftWidth: HAIRLINE, borderRightWidth: HAIRLINE },
  window: { flex: 1, overflow: "hidden" },
  items: { borderRightWidth: HAIRLINE },
  itemHeading: { justifyContent: "center", paddingHorizontal: space.sm },
  bold: { fontWeight: "700" },
  row: { flexDirection: "row" },
  cell: { flexDirection: "row", alignItems: "center", justifyContent: "center" },
});
