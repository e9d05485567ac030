import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { space } from "@/screen-kit/theme";

interface PictureRowsProps<Picture> {
  pictures: readonly Picture[];
  inARow: number;
  render: (picture: Picture, index: number) => ReactNode;
}

/** Pictures in rows of so many. There can be hundreds: they are drawn, and loaded, as they come near. */
export function PictureRows<Picture extends { _id: string }>({ pictures, inARow, render }: PictureRowsProps<Picture>) {
  const rows = Array.from({ length: Math.ceil(pictures.length / inARow) }, (_, row) =>
    pictures.slice(row * inARow, (row + 1) * inARow),
  );
  return (
    <LongRows
      data={rows}
      plain
      keyExtractor={([first]) => first?._id ?? ""}
      renderItem={({ item: row, index }) => (
        <View style={styles.row}>
          {row.map((picture, place) => (
            <View key={picture._id} style={[styles.cell, { width: `${100 / inARow}%` }]}>
              {render(picture, index * inARow + place)}
            </View>
          ))}
        </View>
      )}
    />
  );
}

const gap = space.sm;

const styles = StyleSheet.create({
  row: { flexDirection: "row", marginHorizontal: -gap / 2, paddingBottom: gap },
  cell: { paddingHorizontal: gap / 2 },
});
