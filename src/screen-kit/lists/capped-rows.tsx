import { Fragment, type ReactNode, useState } from "react";
import { type PressableProps, type StyleProp, StyleSheet, Text, type ViewStyle } from "react-native";
import { Rows } from "@/screen-kit/rows";
import { TapArea } from "@/screen-kit/tap-area";
import { font, space, useTheme } from "@/screen-kit/theme";
import { joined } from "@/words/joined";

interface Noun {
  one: string;
  many: string;
}

/** The first `max` items of a list, until `showAll` is called. */
export function useCapped<Item>(list: readonly Item[], max: number) {
  const [all, setAll] = useState(false);
  const shown = all ? list : list.slice(0, max);
  return { shown, extra: list.length - shown.length, showAll: () => setAll(true) };
}

interface AndMoreProps extends Pick<PressableProps, "onLongPress" | "onPressOut" | "delayLongPress"> {
  count: number;
  noun?: Noun;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The link to the rest of a cut list: "And 12 more jobs". */
export function AndMore({ count, noun, ...press }: AndMoreProps) {
  const theme = useTheme();
  if (count <= 0) return null;
  const words = joined(["And", count, "more", noun && (count === 1 ? noun.one : noun.many)], " ");
  return (
    <TapArea accessibilityLabel={words} {...press}>
      <Text style={[font.subhead, styles.link, { color: theme.primary }]}>{words}</Text>
    </TapArea>
  );
}

interface CappedRowsProps<Item> {
  list: readonly Item[];
  max: number;
  rowKey: (item: Item) => string;
  render: (item: Item, index: number) => ReactNode;
  noun?: Noun;
}

/** The first rows of a list, with a link that shows the rest. */
export function CappedRows<Item>({ list, max, rowKey, render, noun }: CappedRowsProps<Item>) {
  const { shown, extra, showAll } = useCapped(list, max);
  return (
    <Rows>
      {shown.map((item, index) => (
        <Fragment key={rowKey(item)}>{render(item, index)}</Fragment>
      ))}
      <AndMore count={extra} noun={noun} onPress={showAll} style={styles.rest} />
    </Rows>
  );
}

const styles = StyleSheet.create({
  link: { fontWeight: "600" },
  rest: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
