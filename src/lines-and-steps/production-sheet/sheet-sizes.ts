import { useWindowDimensions } from "react-native";

/** In points. */
export const SHEET = { itemWidth: 132, columnWidth: 76, headerHeight: 52, rowHeight: 76, box: 30 };

/** The room that a box has; beside others in its cell it has less. */
export const boxWidth = (isNarrow: boolean): number => (isNarrow ? 34 : 68);

/** As wide as every column, or as the fullest of its cells needs. */
export const columnWidth = (mostSteps: number): number => Math.max(SHEET.columnWidth, 8 + mostSteps * boxWidth(true));

/** The rows of both halves are of one height, which grows with the phone's text. */
export function useSheetHeights() {
  const larger = Math.max(1, useWindowDimensions().fontScale);
  return { header: SHEET.headerHeight * larger, row: SHEET.rowHeight * larger };
}
