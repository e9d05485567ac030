import { FlashList, type FlashListProps, type FlashListRef, useFlashListContext } from "@shopify/flash-list";
import { type ComponentProps, Fragment, type ReactElement, type Ref, useState } from "react";
import { StyleSheet, View } from "react-native";
import { RowLine } from "@/screen-kit/rows";
import { space, useTheme } from "@/screen-kit/theme";
import { parts } from "@/screen-kit/theme-tokens";

interface ListProps<Item> extends FlashListProps<Item> {
  renderItem: NonNullable<FlashListProps<Item>["renderItem"]>;
  keyExtractor: NonNullable<FlashListProps<Item>["keyExtractor"]>;
  /** Shown when there are no rows; as a rule an `Empty`. */
  empty?: ReactElement;
  /** Tells headings from the other rows: they stay at the top while what they head scrolls under them. */
  isHeading?: (item: Item) => boolean;
  /** For rows without a state of their own: a new one is drawn with the parts of one that has left, which scrolls better. */
  reuseRows?: boolean;
  /**
   * New rows come at the top: those that are on screen stay under the finger, unless the list stands at its top. Not for
   * rows that move when they are tapped, since the list would follow them.
   */
  growsAtTop?: boolean;
  /** For a screen that scrolls by itself. */
  ref?: Ref<FlashListRef<Item>>;
}

/** The body of a screen with a long list, which is virtualised; takes every setting of the platform's own list. */
export function List<Item>({
  empty,
  isHeading,
  reuseRows = false,
  growsAtTop = false,
  renderItem,
  keyExtractor,
  ...list
}: ListProps<Item>) {
  const theme = useTheme();
  const [isAtTop, setIsAtTop] = useState(true);
  // With a key of its own, a row doesn't inherit the state of the one whose parts the list draws it with.
  const renderAnew: ListProps<Item>["renderItem"] = (row) => (
    <Fragment key={keyExtractor(row.item, row.index)}>{renderItem(row)}</Fragment>
  );
  return (
    <View style={[styles.screen, { backgroundColor: theme.bg }]}>
      <FlashList<Item>
        keyboardShouldPersistTaps="handled"
        CellRendererComponent={Cell}
        ItemSeparatorComponent={isHeading ? betweenHeadings(isHeading) : BetweenRows}
        stickyHeaderIndices={isHeading && list.data?.flatMap((item, index) => (isHeading(item) ? [index] : []))}
        getItemType={isHeading && ((item) => (isHeading(item) ? "heading" : "row"))}
        ListEmptyComponent={empty && <View style={styles.empty}>{empty}</View>}
        contentContainerStyle={styles.content}
        onScroll={growsAtTop ? ({ nativeEvent }) => setIsAtTop(nativeEvent.contentOffset.y <= 0) : undefined}
        // At the top a row that arrives would stay hidden above the first one on screen.
        maintainVisibleContentPosition={{ disabled: isAtTop }}
        // As on the phone; in a browser it would draw twice as far ahead.
        drawDistance={250}
        // It measures rows before it shows any: all that fit on a screen at once, in place of two, then four, and so on.
        overrideProps={{ initialDrawBatchSize: 10 }}
        {...list}
        keyExtractor={keyExtractor}
        renderItem={reuseRows ? renderItem : renderAnew}
      />
    </View>
  );
}

interface CellProps extends ComponentProps<typeof View> {
  index: number;
  onLayout: NonNullable<ComponentProps<typeof View>["onLayout"]>;
}

/** Holds a row. Its size may come in after the row has gone, and the platform's list would throw at that. */
function Cell({ index, onLayout, ...view }: CellProps) {
  const list = useFlashListContext();
  return <View {...view} onLayout={(event) => list?.getRef()?.getLayout(index) && onLayout(event)} />;
}

/** A heading has a ground of its own and needs no line. */
const betweenHeadings =
  <Item,>(isHeading: (item: Item) => boolean) =>
  ({ leadingItem, trailingItem }: { leadingItem: Item; trailingItem: Item }) =>
    isHeading(leadingItem) || isHeading(trailingItem) ? null : <BetweenRows />;

const BetweenRows = () => <RowLine edge="bottom" />;

const styles = StyleSheet.create({
  screen: { flex: 1 },
  empty: { padding: space.xl },
  content: { paddingBottom: parts.page.paddingBottom },
});
