import { useState } from "react";
import type { LayoutChangeEvent } from "react-native";
import { font } from "@/screen-kit/theme";

/** In points. */
export const SHEET = { itemWidth: 132, columnWidth: 76, headerHeight: 52, rowHeight: 76, box: 30 };

/** The room that a box has; beside others in its cell it has less. */
export const boxWidth = (isNarrow: boolean): number => (isNarrow ? 34 : 68);

/**
 * The rows of both halves are of one height. It grows with the phone's text, as `measure` learns from a heading of one
 * line. So do the columns, whose headings would else break within a word; and the room for what is made, as long as one
 * of them still shows beside it.
 */
export function useSheetSizes() {
  const [larger, setLarger] = useState(1);
  const measure = ({ nativeEvent }: LayoutChangeEvent) =>
    setLarger(Math.max(1, nativeEvent.layout.height / font.footnote.lineHeight));
  return {
    header: SHEET.headerHeight * larger,
    row: SHEET.rowHeight * larger,
    item: SHEET.itemWidth * Math.min(larger, 1.3),
    /** As wide as every column, or as the fullest of its cells needs. */
    column: (mostSteps: number) => Math.max(SHEET.columnWidth * larger, 8 + mostSteps * boxWidth(true)),
    measure,
  };
}
