import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from "react";
import { RefreshControl, ScrollView, StyleSheet, View } from "react-native";
import { useTheme } from "@/screen-kit/theme";
import { parts, space } from "@/screen-kit/theme-tokens";
import { PageMoves, usePageMoves } from "./page-moves";
import { PageTop } from "./page-top";
import { useRest } from "./use-rest";

interface PageProps {
  children: ReactNode;
  /** Pulling down calls it. */
  onRefresh?: () => void;
  refreshing?: boolean;
  /** False lets the content reach the screen's edges. */
  padded?: boolean;
  /** The same finger pulls up the sheet that it lies on. */
  onSheet?: boolean;
  /** For a screen that scrolls by itself. */
  ref?: Ref<ScrollView>;
}

/** The scrolling body of most screens. */
export function Page({ children, onRefresh, refreshing = false, padded = true, onSheet = false, ref }: PageProps) {
  const theme = useTheme();
  const moves = usePageMoves();
  const page = useRef<View>(null);
  const start = useRef<View>(null);
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scroll.current as ScrollView);
  const [bar, lay] = useState<ReactNode>();
  const [isDragged, drag] = useState(false);
  const { cover, rest } = useRest();
  const bringUp = (part: View) =>
    start.current?.measureInWindow((_x, top) =>
      part.measureInWindow((_left, y) => scroll.current?.scrollTo({ y: y - top - space.sm })),
    );
  return (
    <View ref={page} style={styles.screen}>
      <ScrollView
        ref={scroll}
        onScroll={moves.tell}
        scrollEventThrottle={100}
        onMomentumScrollEnd={moves.tell}
        onContentSizeChange={moves.tell}
        onLayout={moves.tell}
        keyboardShouldPersistTaps="handled"
        nestedScrollEnabled={onSheet}
        refreshControl={
          onRefresh && <RefreshControl enabled={!isDragged} refreshing={refreshing} onRefresh={onRefresh} />
        }
        style={[styles.screen, { backgroundColor: theme.bg }]}
        contentContainerStyle={padded ? parts.page : styles.toTheEdges}
      >
        <View ref={start} collapsable={false} style={styles.start} />
        <PageMoves value={moves}>
          <PageTop value={{ page, lay, bringUp, rest, drag }}>{children}</PageTop>
        </PageMoves>
        {/* Taps end here, and the page still scrolls. */}
        {cover}
      </ScrollView>
      {bar && (
        // A screen reader finds the same in its place on the page.
        <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.bar}>
          {bar}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  bar: { position: "absolute", top: 0, left: 0, right: 0 },
  start: { position: "absolute", top: 0 },
  toTheEdges: { paddingBottom: parts.page.paddingBottom, gap: parts.page.gap },
});
