/*
 * Ties a finger that carries an item to the pages that are saved. `hold` measures and hands the
 * item to the carrier, which from then on calls `move`, `flip` and `drop` on the listener set
 * here. Until the drop, rearranged pages live only in `moved` and `setMoving`; the drop saves them
 * once. The other edits go through `change`, which saves at once if the user may change Home.
 */
import { type RefObject, useEffect, useRef, useState } from "react";
import { type GestureResponderEvent, LayoutAnimation, type View } from "react-native";
import { haptic } from "@/platform/haptics";
import { confirm } from "@/screen-kit/dialogs";
import { useBackButton } from "@/screen-kit/page/use-back-button";
import { useSaid } from "@/screen-kit/toast";
import { useAction } from "@/screen-kit/use-action";
import type { HomeItem, HomePages } from "../home-items";
import { titleOf, widgetFor } from "../home-widgets";
import { moveNear, moveToPage, pageWords, removeItem, removePage, resizeItem } from "../page-edits";
import { dropTarget, type HomeMetrics, type PageLayout } from "../page-layout";
import { tidyPages } from "../starting-pages";
import type { ItemActions, LiftedItem } from "./home-page-view";
import { type DragCarrier, makeCarry } from "./make-carry";

const fading = { type: LayoutAnimation.Types.easeInEaseOut, property: LayoutAnimation.Properties.opacity };
const CHANGE = {
  duration: 170,
  create: fading,
  update: { type: LayoutAnimation.Types.easeInEaseOut },
  delete: fading,
};
/** The new page has to be there before it can be scrolled to. */
const UNTIL_THERE = 80;
const TO_PUT_BACK = 7_000;

interface Shown {
  /** With what the role doesn't show. */
  all: HomePages;
  pages: HomePages;
  /**
   * In the order of `pages`: both are read at `page`.
   */
  layouts: readonly PageLayout[];
  metrics: HomeMetrics;
  /** The one in front. */
  page: number;
}

interface ArrangingProps extends Shown {
  /** Pages as a finger is rearranging them. */
  setMoving: (pages?: HomePages) => void;
  save: (pages: HomePages) => void;
  mayChange: boolean;
  goTo: (page: number) => void;
  screen: RefObject<View | null>;
  pager: RefObject<View | null>;
  editing: boolean;
  setEditing: (editing: boolean) => void;
}

/** Says what has gone, with the way back to how everything was. */
interface PutBackNote {
  said: string;
  pages: HomePages;
}

/** Lets the user arrange Home: hold and drag, take off, and change sizes and pages. */
export function useArranging(props: ArrangingProps) {
  const { all, pages, layouts, metrics, page, save, mayChange, goTo, editing, setEditing, setMoving } = props;
  const [carrier] = useState<DragCarrier>(makeCarry);
  const [carried, setCarried] = useState<LiftedItem>();
  const { say, bar } = useSaid();
  // A finger may go on, or lift, before its last move has been drawn.
  const moved = useRef<HomePages>(undefined);
  const items = pages[page] ?? [];

  const change = (next: HomePages) => {
    if (!mayChange) return;
    LayoutAnimation.configureNext(CHANGE);
    save(next);
  };
  const move = (next: HomePages) => {
    LayoutAnimation.configureNext(CHANGE);
    moved.current = next;
    setMoving(next);
  };

  // Runs after every render, so that the carrier calls functions that know the latest page,
  // layouts and items. A listener set once would go on counting flips from the first page.
  useEffect(() => {
    carrier.listen({
      move({ id }, finger) {
        const layout = layouts[page];
        const spot = layout && dropTarget(items, layout, { id, ...finger }, metrics);
        if (!spot) return false;
        // The place is sought among the items shown, but the move is made in all pages, so hidden
        // items aren't lost. Each move of one carry builds on the one before.
        const now = moved.current ?? all;
        move("end" in spot ? moveToPage(now, id, page) : moveNear(now, id, spot.near, spot.after));
        return true;
      },
      flip({ id }, side) {
        // With three pages and the last in front, 2 + 1 = 3 asks for a new one; left of page 0
        // there is nothing.
        const to = page + side;
        const isNew = to >= all.length;
        // A page isn't made for an item that would leave its own one empty.
        if (to < 0 || (isNew && items.length <= 1)) return;
        move(moveToPage(moved.current ?? all, id, to));
        setTimeout(goTo, isNew ? UNTIL_THERE : 0, to);
      },
      drop() {
        // An item that was only held and let go has moved nothing, so nothing is saved.
        if (moved.current) save(moved.current);
        moved.current = undefined;
        setMoving(undefined);
        setCarried(undefined);
      },
    });
  });

  function hold(item: HomeItem, touch?: GestureResponderEvent): void {
    const frame = layouts[page]?.frames.get(item.id);
    if (!mayChange) return;
    // Arranging begins even when there is no touch or frame to carry the item by.
    setEditing(true);
    if (!frame || !touch) return;
    const { pageX: x, pageY: y } = touch.nativeEvent;
    carrier.hold(item.id);
    haptic("pickUp");
    // The measurements arrive later, and the finger may have lifted by then: `start` then refuses,
    // and no floating copy is shown.
    props.screen.current?.measureInWindow((left, top) =>
      props.pager.current?.measureInWindow((pagesLeft, pagesTop) => {
        // Pages that begin at 0, a frame at 106 and a finger at 150 give a grab of 44, which keeps
        // the item from jumping under the finger.
        const grab = { x: x - pagesLeft - frame.x, y: y - pagesTop - frame.y };
        const places = { screen: { x: left, y: top }, pages: { x: pagesLeft, y: pagesTop } };
        if (carrier.start({ id: item.id, grab, ...places, width: metrics.width }, { x, y }))
          setCarried({ item, frame, page });
      }),
    );
  }

  // Saves the whole earlier arrangement, not just the item that went.
  const offerBack = ({ said, pages: old }: PutBackNote) =>
    say({ text: said, time: TO_PUT_BACK, actions: [{ label: "Put it back", run: () => change(old) }] });

  const actions: ItemActions = {
    hold,
    letGo({ id }) {
      if (carrier.letGoOf(id)) carrier.end();
    },
    remove(item) {
      if (!mayChange) return;
      change(removeItem(all, item.id));
      offerBack({ said: `${titleOf(item)} is off Home. Add puts it back any time.`, pages: all });
    },
    resize(item) {
      if (item.kind !== "widget") return;
      const sizes = widgetFor(item.widget)?.sizes ?? [];
      // Goes round: after the last size comes the first. A size not in the list counts as -1 and
      // also leads to the first; an empty list gives no size and changes nothing.
      const next = sizes[(sizes.indexOf(item.size) + 1) % sizes.length];
      if (next) change(resizeItem(all, item.id, next));
    },
    shift({ id }, by) {
      const beside = pages.find((one) => one.some((item) => item.id === id)) ?? [];
      // At either end of the page there is no neighbour, and the item stays.
      const neighbour = beside[beside.findIndex((item) => item.id === id) + by];
      if (neighbour) change(moveNear(all, id, neighbour.id, by > 0));
    },
  };

  const { run: dropPage } = useAction(async () => {
    const number = page + 1;
    const come = items.length === 1 ? "comes" : "come";
    const isSure =
      !items.length ||
      (await confirm(
        `Remove page ${number}?`,
        `The ${pageWords(items)} on it ${come} off Home too. They're still under More, and Add puts any of them back.`,
        "Remove page",
      ));
    if (!isSure) return;
    const left = removePage(all, page);
    change(left);
    // With the last of four pages gone, page 3 becomes 2, the last one left.
    setTimeout(goTo, UNTIL_THERE, Math.min(page, left.length - 1));
    offerBack({ said: `Page ${number} is off Home.`, pages: all });
  });

  function finish(): void {
    // Read before `end`, whose drop clears `moved`; `all` doesn't have the carried item's new
    // place yet.
    const now = moved.current ?? all;
    // Back may be pressed while a finger still carries something: that is put down where it is.
    carrier.end();
    setEditing(false);
    say(undefined);
    const tidy = tidyPages(now);
    // Tidying only takes out empty pages, so an equal count means there is nothing to save.
    if (tidy.length === now.length) return;
    change(tidy);
    goTo(Math.min(page, tidy.length - 1));
  }
  useBackButton(editing, finish);

  return {
    carrier,
    carried,
    actions,
    bar,
    say,
    finish,
    dropPage,
    addPage(): void {
      change([...all, []]);
      // The old count is the new page's index.
      setTimeout(goTo, UNTIL_THERE, all.length);
    },
  };
}
