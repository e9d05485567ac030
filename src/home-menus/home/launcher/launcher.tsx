import { type ComponentProps, useDeferredValue, useEffect, useEffectEvent, useRef, useState } from "react";
import { Animated, RefreshControl, ScrollView, StyleSheet, useWindowDimensions, View } from "react-native";
import { useSafeAreaInsets } from "react-native-safe-area-context";
import { openScreen } from "@/app-frame/opening/open-screen";
import { refreshOtherReads } from "@/app-frame/reading/query-cache";
import { ReadsOnScreen, useReadsOnScreen } from "@/app-frame/reading/reads-on-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { StatusBar } from "@/platform/status-bar";
import { useRowsLeave } from "@/screen-kit/page/page-top";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { useRest } from "@/screen-kit/page/use-rest";
import { Loading } from "@/screen-kit/screen-states";
import { useTheme } from "@/screen-kit/theme";
import { AlertsPage } from "../alerts/alerts-page";
import { OPEN_ALERTS } from "../alerts/use-alerts";
import type { HomeItem, HomePages } from "../home-items";
import { noteHomePage, useHome } from "../home-store";
import { mayHave } from "../home-widgets";
import { fitted, flows, GUTTER, layOut, metricsFor } from "../page-layout";
import { useHomeInk } from "../use-home-ink";
import { WallpaperView } from "../wallpaper-view";
import { EmptyHome, EmptyPage } from "./empty-home";
import { Face } from "./face";
import { HomePageView } from "./home-page-view";
import { ArrangingTop, HomeTop } from "./home-top";
import { PageDots } from "./page-dots";
import { useArranging } from "./use-arranging";
import { useSwipedPages } from "./use-swiped-pages";
import { useWiggle } from "./wiggle";

/** The first tab: pages of apps and widgets, as the user has arranged them. */
export function Home() {
  const home = useHome();
  const isSelected = useReadsOnScreen();
  const isFocused = useScreenFocused();
  if (!home.ready) return <Loading />;
  return (
    // So many reads would hold up every save on slow signal. They catch up when nothing covers Home any more.
    <ReadsOnScreen value={isSelected && isFocused}>
      <Launcher home={home} />
    </ReadsOnScreen>
  );
}

function Launcher({ home }: { home: ReturnType<typeof useHome> }) {
  const { width } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const isFocused = useScreenFocused();
  const ink = useHomeInk(home.wallpaper);
  const counts = useRpc("feed:counts", {}, { refetchInterval: 60_000 }).data ?? {};
  const [editing, setEditing] = useState(false);
  const [moving, setMoving] = useState<HomePages>();
  const [heights, setHeights] = useState<ReadonlyMap<string, number>>(new Map());
  const [pagerHeight, setPagerHeight] = useState(0);
  const screen = useRef<View>(null);
  const pager = useRef<View>(null);
  const { strip, shown, goTo, follow } = useSwipedPages(width);
  const wiggle = useWiggle(editing);
  // At first only the page in sight, which is there sooner for it; the others follow at once.
  const drawsAll = useDeferredValue(true, false);

  const metrics = metricsFor(width, home.columns);
  const shows = (item: HomeItem) => mayHave(item, home.access);
  const all = moving ?? (editing ? home.all : fitted(home.all, metrics, heights, pagerHeight, shows));
  const pages = all.map((page) => page.filter(shows));
  const layouts = pages.map((page) => layOut(page, metrics, heights, pagerHeight));
  const page = Math.min(shown, pages.length - 1);
  useEffect(() => noteHomePage(page), [page]);
  // What didn't fit stays where it has gone, so that no icon comes and goes with the length of a list. A phone that lies
  // on its side for a photo has pages of another shape for that long.
  const hasSpilled = !editing && !moving && all !== home.all && pagerHeight > width;
  const keepSpilled = useEffectEvent(home.save);
  useEffect(() => {
    if (hasSpilled) keepSpilled(all);
  }, [hasSpilled, all]);

  const arranging = useArranging({
    all,
    pages,
    layouts,
    metrics,
    page,
    setMoving,
    save: home.save,
    mayChange: home.mayChange,
    goTo,
    screen,
    pager,
    editing,
    setEditing,
  });
  const { carried, carrier } = arranging;
  const edit = () => {
    setEditing(true);
    if (shown >= pages.length) goTo(pages.length - 1);
  };
  const addFirst = () => {
    edit();
    openScreen("/home-add");
  };
  const { cover, rest } = useRest();
  const onHeight = (id: string, height: number) => {
    if (!height || heights.get(id) === height) return;
    setHeights((known) => new Map(known).set(id, height));
    // A list that has come in pushes on what lies below it.
    if (heights.has(id) && !editing) rest();
  };
  // Once it is known whose Home it is, others may take the icons' places.
  useRowsLeave(JSON.stringify(pages.map((items) => items.map(({ id }) => id))), () => !editing && rest());
  const isEmpty = pages.every((one) => !one.length);

  return (
    <View ref={screen} collapsable={false} {...carrier.responder} style={styles.screen}>
      {isFocused && <StatusBar style={ink.statusBar} />}
      <WallpaperView wallpaper={home.wallpaper} />
      <View style={[styles.screen, { paddingTop: top }]}>
        {/* The greeting keeps its room: what a finger picks up mustn't move away from under it. */}
        <View>
          <View aria-hidden={editing} pointerEvents={editing ? "none" : "auto"} style={editing && styles.covered}>
            <HomeTop ink={ink} name={home.name} onEdit={home.mayChange ? edit : undefined} />
          </View>
          {editing && <ArrangingTop ink={ink} onDone={arranging.finish} />}
        </View>
        <View
          ref={pager}
          testID="pages"
          collapsable={false}
          onLayout={({ nativeEvent }) => setPagerHeight(nativeEvent.layout.height)}
          style={styles.screen}
        >
          <ScrollView
            ref={strip}
            horizontal
            pagingEnabled
            scrollEnabled={!carried}
            showsHorizontalScrollIndicator={false}
            scrollEventThrottle={32}
            onScroll={({ nativeEvent }) => follow(nativeEvent, editing ? pages.length - 1 : pages.length)}
          >
            {pages.map((items, index) => (
              <HomePageView
                // biome-ignore lint/suspicious/noArrayIndexKey: pages have nothing else to go by
                key={index}
                page={index}
                items={drawsAll || index === page ? items : []}
                layout={layouts[index] ?? { frames: new Map(), height: 0 }}
                metrics={metrics}
                ink={ink}
                counts={counts}
                editing={editing}
                wiggle={wiggle}
                carried={carried}
                actions={arranging.actions}
                onHeight={onHeight}
                empty={editing ? <EmptyPage ink={ink} /> : undefined}
              />
            ))}
            {!editing && drawsAll && <Alerts width={width} ink={ink} say={arranging.say} />}
            {cover}
          </ScrollView>
          {isEmpty && !editing && shown < pages.length && (
            <EmptyHome ink={ink} onAdd={home.mayChange ? addFirst : undefined} />
          )}
          {arranging.bar}
        </View>
        <PageDots
          count={pages.length}
          shown={editing ? page : shown}
          onPick={goTo}
          ink={ink}
          arranging={editing ? { page, onAdd: arranging.addPage, onRemove: arranging.dropPage } : undefined}
        />
      </View>
      {carried && (
        <Animated.View
          pointerEvents="none"
          style={[
            styles.carried,
            { width: carried.frame.w, height: flows(carried.item) ? undefined : carried.frame.h },
            { transform: [{ translateX: carrier.at.x }, { translateY: carrier.at.y }, { scale: 1.06 }] },
          ]}
        >
          <Face
            item={carried.item}
            frame={carried.frame}
            metrics={metrics}
            ink={ink}
            counts={counts}
            fit={{ still: true }}
          />
        </Animated.View>
      )}
    </View>
  );
}

/** Behind the last page. */
function Alerts({ width, ...page }: ComponentProps<typeof AlertsPage> & { width: number }) {
  const { primary } = useTheme();
  const alerts = useRpc("checks:listAlerts", OPEN_ALERTS);
  const refresh = useRefresh(alerts, [{ refetch: () => refreshOtherReads("checks:listAlerts") }]);
  const { cover, rest } = useRest();
  useRowsLeave(alerts.data?.length ?? 0, rest);
  return (
    <ScrollView
      refreshControl={<RefreshControl {...refresh} colors={[primary]} />}
      style={{ width }}
      contentContainerStyle={styles.alerts}
    >
      <AlertsPage {...page} />
      {cover}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  covered: { opacity: 0 },
  alerts: { gap: 12, paddingHorizontal: GUTTER, paddingTop: 4, paddingBottom: 24 },
  carried: { position: "absolute", left: 0, top: 0, opacity: 0.94 },
});
