import { type ReactNode, use, useEffect, useEffectEvent, useRef, useState } from "react";
import { type LayoutChangeEvent, useWindowDimensions, View } from "react-native";
import { PageMoves } from "@/screen-kit/page/page-moves";
import { RowLine } from "@/screen-kit/rows";
import { parts } from "@/screen-kit/theme-tokens";
import { sum } from "@/words/sum";
import { type Blocks, nearBlocks } from "./near-blocks";

interface LongRowsProps<Item> {
  data: readonly Item[];
  keyExtractor: (item: Item) => string;
  renderItem: (row: { item: Item; index: number }) => ReactNode;
  /** Tells headings from the other rows: no line is drawn beside them. */
  isHeading?: (item: Item) => boolean;
  /** How far from the left the lines begin; left out, where the words of a `Row` do. */
  inset?: number;
  /** Draws no lines at all. */
  plain?: boolean;
  /**
   * For one of many lists on the page: how many rows stand above it. Below many, its rows are drawn after the others, and
   * none of them while it is far away.
   */
  rowsAbove?: number;
}

const ROWS_IN_BLOCK = 10;
/** So many blocks aren't worth waiting for the page to say what is near. */
const FEW_BLOCKS = 3;

/**
 * `Rows` by the hundred, anywhere on a `Page`: only those near the screen are drawn (virtualised), so that a page with
 * them opens as fast as one with a few. A row that is scrolled far away from others loses its state; a list that is
 * far away as a whole stays as it was, so that what is being typed in it isn't lost by a look at the rest of the page.
 */
export function LongRows<Item>({ data, rowsAbove, ...rows }: LongRowsProps<Item>) {
  const list = useRef<View>(null);
  const { height: screen } = useWindowDimensions();
  const { heights, measure } = useHeights(data.length);
  const isFar = (rowsAbove ?? 0) > FEW_BLOCKS * ROWS_IN_BLOCK;
  const [near, setNear] = useState<Blocks>({ from: 0, to: isFar ? 0 : heights.length > FEW_BLOCKS ? 1 : FEW_BLOCKS });
  const { from, to } = near;
  const blocks = heights.map((_height, block) => block).slice(from, to);

  const look = () =>
    list.current?.measureInWindow((_x, top) => {
      const next = nearBlocks(heights, -top - screen, -top + 2 * screen);
      if (next.from === next.to && rowsAbove === undefined) return;
      setNear((now) => (now.from === next.from && now.to === next.to ? now : next));
    });
  const moves = use(PageMoves);
  const onMove = useEffectEvent(look);
  useEffect(() => moves?.listen(() => onMove()), [moves]);

  return (
    <View ref={list} onLayout={look}>
      <View style={{ height: sum(heights.slice(0, from)) }} />
      {blocks.map((block) => (
        <Block key={block} {...rows} data={data} start={block * ROWS_IN_BLOCK} onLayout={measure(block)} />
      ))}
      <View style={{ height: sum(heights.slice(to)) }} />
    </View>
  );
}

interface BlockProps<Item> extends Omit<LongRowsProps<Item>, "rowsAbove"> {
  /** The place of its first row. */
  start: number;
  onLayout: (event: LayoutChangeEvent) => void;
}

function Block<Item>({ data, keyExtractor, renderItem, isHeading, inset, plain, start, onLayout }: BlockProps<Item>) {
  return (
    <View onLayout={onLayout}>
      {data.slice(start, start + ROWS_IN_BLOCK).map((item, n) => {
        const index = start + n;
        const before = data[index - 1];
        const hasLine = !plain && before !== undefined && !isHeading?.(before) && !isHeading?.(item);
        return (
          <View key={keyExtractor(item)}>
            {renderItem({ item, index })}
            {hasLine && <RowLine edge="top" inset={inset} />}
          </View>
        );
      })}
    </View>
  );
}

/** How high each block is, or as high as so many of the other rows until it has been drawn. */
function useHeights(rows: number) {
  const [measured, setMeasured] = useState<ReadonlyMap<number, number>>(new Map());
  const rowsIn = (block: number) => Math.max(0, Math.min(ROWS_IN_BLOCK, rows - block * ROWS_IN_BLOCK));
  const drawn = [...measured.keys()].filter((block) => rowsIn(block) > 0);
  const usual = drawn.length
    ? sum(drawn.map((block) => measured.get(block) ?? 0)) / sum(drawn.map(rowsIn))
    : parts.row.minHeight;
  const heights = Array.from(
    { length: Math.ceil(rows / ROWS_IN_BLOCK) },
    (_, block) => measured.get(block) ?? usual * rowsIn(block),
  );
  const measure =
    (block: number) =>
    ({ nativeEvent }: LayoutChangeEvent) => {
      const { height } = nativeEvent.layout;
      setMeasured((now) => (now.get(block) === height ? now : new Map(now).set(block, height)));
    };
  return { heights, measure };
}
