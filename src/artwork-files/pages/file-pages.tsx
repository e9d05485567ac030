import { useEffect, useEffectEvent, useRef, useState } from "react";
import { FlatList, type LayoutChangeEvent, StyleSheet, View } from "react-native";
import { type Size, WHOLE } from "../zoom/zoom-view";
import type { ZoomHandle } from "../zoom/zoomable-image";
import { OnePage, type PagePicture } from "./one-page";
import { PagesBar } from "./pages-bar";

/** A page is the current one as soon as this much of it shows. */
const IN_VIEW = 0.6;

interface FilePagesProps {
  pages: PagePicture[];
  /** How many pages the file has, also where only some are shown. */
  total: number;
  /** "Page" or "Artboard". */
  word: string;
  /** Which of the pages to open at. */
  startAt: number;
  label: string;
  waiting?: string;
  /** The only page can't be drawn. */
  onNothing: () => void;
  onLongPress: () => void;
}

/** The pages of a file to swipe through and to zoom. */
export function FilePages({ pages, total, word, startAt, label, waiting, onNothing, onLongPress }: FilePagesProps) {
  const [size, setSize] = useState<Size>();
  const [chosen, setChosen] = useState(startAt);
  const current = Math.min(chosen, pages.length - 1);
  const [isZoomed, setZoomed] = useState(false);
  const [scale, setScale] = useState(WHOLE.scale);
  const list = useRef<FlatList<PagePicture>>(null);
  const picture = useRef<ZoomHandle>(null);
  /** Where the pager runs by itself: the pages that it passes on the way don't count. */
  const goal = useRef<number>(undefined);
  const hasSeveral = pages.length > 1;

  const stay = useEffectEvent(() => list.current?.scrollToIndex({ index: current, animated: false }));
  useEffect(() => {
    // A browser goes back to the page before when its pager is stopped by a pinch just as it comes to rest.
    if (isZoomed) stay();
  }, [isZoomed]);

  const arriveAt = (next: number) => {
    setChosen(next);
    setZoomed(false);
    setScale(WHOLE.scale);
  };
  const follow = (offset: number) => {
    const next = Math.round(offset);
    if (Math.abs(offset - next) > 1 - IN_VIEW || (goal.current ?? next) !== next) return;
    goal.current = undefined;
    if (next !== current) arriveAt(next);
  };
  const turn = (by: number) => {
    const next = Math.min(pages.length - 1, Math.max(0, current + by));
    if (next === current) return;
    picture.current?.fit();
    goal.current = next;
    list.current?.scrollToIndex({ index: next });
    arriveAt(next);
  };

  return (
    <View style={styles.ground}>
      <View
        testID="pages"
        style={styles.pages}
        onLayout={({ nativeEvent }: LayoutChangeEvent) => setSize(sizeOf(nativeEvent.layout))}
      >
        {!!size?.width && (
          <FlatList
            // A turned phone has pages of another width.
            key={size.width}
            ref={list}
            horizontal
            pagingEnabled
            scrollEnabled={hasSeveral && !isZoomed}
            showsHorizontalScrollIndicator={false}
            data={pages}
            keyExtractor={({ number }, index) => `${index} ${number}`}
            renderItem={({ item, index }) => {
              const isCurrent = index === current;
              return (
                <OnePage
                  ref={isCurrent ? picture : undefined}
                  page={item}
                  size={size}
                  label={hasSeveral ? `${label}, ${word.toLowerCase()} ${item.number}` : label}
                  waiting={waiting}
                  onZoomChange={isCurrent ? setZoomed : undefined}
                  onScaleChange={isCurrent ? setScale : undefined}
                  onLongPress={onLongPress}
                  onNothing={hasSeveral ? undefined : onNothing}
                />
              );
            }}
            getItemLayout={(_pages, index) => ({ length: size.width, offset: size.width * index, index: index })}
            initialScrollIndex={current}
            initialNumToRender={1}
            maxToRenderPerBatch={2}
            windowSize={3}
            scrollEventThrottle={16}
            onTouchStart={() => {
              goal.current = undefined;
            }}
            onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x / size.width)}
          />
        )}
      </View>
      <PagesBar
        word={word}
        number={pages[current]?.number ?? current + 1}
        total={total}
        onPrevious={current > 0 ? () => turn(-1) : undefined}
        onNext={current < pages.length - 1 ? () => turn(1) : undefined}
        isZoomed={isZoomed}
        scale={scale}
        zoom={picture}
      />
    </View>
  );
}

const sizeOf = ({ width, height }: Size): Size => ({ width, height });

const styles = StyleSheet.create({
  ground: { flex: 1, backgroundColor: "#000000" },
  pages: { flex: 1 },
});
