import { Children, type ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { Divider } from "./divider";

/** Rows on a card, with a hairline between each two. A row may decide by itself to draw nothing. */
export function Rows({ children }: { children: ReactNode }) {
  return (
    <View style={styles.card}>
      <View style={styles.rows}>
        {Children.map(children, (row) =>
          row ? (
            <View>
              {row}
              <RowLine edge="top" />
            </View>
          ) : null,
        )}
      </View>
    </View>
  );
}

/** The hairline along one edge of a row. It takes no room, so it changes no heights. */
export const RowLine = ({ edge, inset }: { edge: "top" | "bottom"; inset?: number }) => (
  <View pointerEvents="none" style={[styles.line, edge === "top" ? styles.top : styles.bottom]}>
    <Divider inset={inset} />
  </View>
);

const styles = StyleSheet.create({
  // Cuts off the first row's line, and the line of a last one that draws nothing. Elsewhere that falls on the next one's.
  card: { overflow: "hidden" },
  rows: { marginTop: -StyleSheet.hairlineWidth },
  line: { position: "absolute", left: 0, right: 0 },
  top: { top: 0 },
  bottom: { bottom: 0 },
});
