import type { FlashListRef } from "@shopify/flash-list";
import { type ComponentProps, type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState } from "react";
import { type NativeScrollEvent, StyleSheet } from "react-native";
import { KEEPS_PLACE } from "@/platform/list-place";
import { space } from "@/screen-kit/theme";
import { List } from "./list";

/** So near its end a conversation counts as read to the end. */
const NEAR_END = 40;

/** For so long after it has opened, the list puts the beginning of its last entry on screen by itself. */
const OPENING = 200;

/** After so long, older entries that came in above have their true height. */
const SETTLING = 150;

export interface ConversationHandle {
  /** For what the user has just sent: they see it, wherever they were reading. */
  goToEnd(): void;
}

interface ConversationListProps<Entry> extends Omit<ComponentProps<typeof List<Entry>>, "ref"> {
  ref?: Ref<ConversationHandle>;
}

/**
 * The body of a conversation, oldest entry first. It opens at its end, stays put while older entries come in above, and
 * goes along with new ones for whoever is at the end.
 */
export function ConversationList<Entry>({ ref, ...list }: ConversationListProps<Entry>) {
  const count = list.data?.length ?? 0;
  const [openedAt] = useState(count > 0 ? count - 1 : undefined);
  const body = useRef<FlashListRef<Entry>>(null);
  const isOpening = useRef(true);
  const isAtEnd = useRef(true);
  const lastOffset = useRef(0);

  const follow = () => {
    if (isAtEnd.current) body.current?.getNativeScrollRef()?.scrollToEnd({ animated: false });
  };
  const endOpening = () => {
    isOpening.current = false;
    follow();
  };
  const watch = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    if (isOpening.current) return follow();
    const isNear = contentSize.height - layoutMeasurement.height - contentOffset.y < NEAR_END;
    // Nobody but the user scrolls up; an entry that grows only moves the end away.
    isAtEnd.current = isNear || (isAtEnd.current && contentOffset.y >= lastOffset.current);
    lastOffset.current = contentOffset.y;
  };
  const [first] = list.data ?? [];
  const firstKey = first && list.keyExtractor(first, 0);
  const lastFirst = useRef(firstKey);
  /** To where the user was, now that the place of what used to be first is known. */
  const putBack = useEffectEvent((offset: number, key: string) => {
    const row = list.data?.findIndex((entry, index) => list.keyExtractor(entry, index) === key) ?? -1;
    const above = row > 0 ? body.current?.getLayout(row)?.y : undefined;
    if (above !== undefined) body.current?.getNativeScrollRef()?.scrollTo({ y: offset + above, animated: false });
  });
  useEffect(() => {
    const key = lastFirst.current;
    lastFirst.current = firstKey;
    if (KEEPS_PLACE || key === undefined || key === firstKey || isAtEnd.current) return;
    const timer = setTimeout(putBack, SETTLING, lastOffset.current, key);
    return () => clearTimeout(timer);
  }, [firstKey]);

  useImperativeHandle(ref, () => ({
    goToEnd() {
      isAtEnd.current = true;
      follow();
    },
  }));

  return (
    <List<Entry>
      {...list}
      ref={body}
      ItemSeparatorComponent={null}
      initialScrollIndex={openedAt}
      maintainVisibleContentPosition={{}}
      onLoad={() => setTimeout(endOpening, OPENING)}
      onScroll={({ nativeEvent }) => watch(nativeEvent)}
      onLayout={follow}
      onContentSizeChange={follow}
      contentContainerStyle={[styles.content, count === 0 && styles.empty]}
    />
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, justifyContent: "flex-end", paddingBottom: space.sm },
  empty: { justifyContent: "center" },
});
