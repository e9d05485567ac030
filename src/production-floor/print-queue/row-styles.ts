import { StyleSheet } from "react-native";
import { space } from "@/screen-kit/theme";
import { keepsWidth } from "@/screen-kit/theme-tokens";
import { VIOLET } from "../floor-words";

/** What the rows of the queue have in common, whether they hold one piece or a run of them. */
export const rowStyles = StyleSheet.create({
  row: {
    flexDirection: "row",
    flexWrap: "wrap",
    alignItems: "center",
    columnGap: space.md,
    rowGap: space.sm,
    minHeight: 64,
    paddingHorizontal: space.lg,
    paddingVertical: space.md,
  },
  words: { ...keepsWidth(145), gap: 2 },
  button: { marginLeft: "auto" },
  name: { flexShrink: 1, fontWeight: "700" },
  /** A run, and the pieces under it. */
  run: { borderLeftWidth: 4, borderLeftColor: VIOLET },
});
