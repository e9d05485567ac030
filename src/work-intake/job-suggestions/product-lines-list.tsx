import { StyleSheet, Text, View } from "react-native";
import type { ProductLines } from "@/records/job-suggestions";
import { Icon } from "@/screen-kit/icon";
import { font, space, useTheme } from "@/screen-kit/theme";
import { productGroups } from "./line-names";

interface ProductLinesListProps {
  groups: readonly ProductLines[];
  /** Says what becomes of the lines that aren't listed: "And 3 lines into other products.". */
  rest: (lines: string) => string;
}

/** Products, each with the lines that it is for. */
export function ProductLinesList({ groups, rest }: ProductLinesListProps) {
  const { muted, text } = useTheme();
  const { shown, left } = productGroups(groups);
  return (
    <>
      {shown.map(({ product, count, names }) => (
        <View key={product} style={styles.group}>
          <Icon name="cube-outline" size={17} color={muted} />
          <View style={styles.words}>
            <View style={styles.heading}>
              <Text numberOfLines={1} style={[font.callout, styles.product, { color: text }]}>
                {product}
              </Text>
              <Text style={[font.footnote, { color: muted }]}>{count}</Text>
            </View>
            {!!names && <Text style={[font.subhead, { color: muted }]}>{names}</Text>}
          </View>
        </View>
      ))}
      {left && <Text style={[font.subhead, { color: muted }]}>{rest(left)}</Text>}
    </>
  );
}

const styles = StyleSheet.create({
  group: { flexDirection: "row", gap: space.sm },
  words: { flex: 1, gap: 1 },
  heading: { flexDirection: "row", alignItems: "baseline", gap: space.sm },
  product: { flex: 1, fontWeight: "600" },
});
