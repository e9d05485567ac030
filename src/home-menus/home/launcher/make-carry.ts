import { Animated, type GestureResponderEvent } from "react-native";

interface Point {
  x: number;
  y: number;
}

/** An item that a finger carries. */
interface CarriedItem {
  id: string;
  /** Where the finger holds it, from its top-left corner. */
  grab: Point;
  /** Where the whole screen and the pages in it begin, in the window. */
  screen: Point;
  pages: Point;
  width: number;
}

type Side = -1 | 1;

interface CarryListener {
  /** The finger, from the page's top-left corner. Answers whether anything was rearranged. */
  move: (item: CarriedItem, finger: Point) => boolean;
  /** It stays at the side of the screen. */
  flip: (item: CarriedItem, side: Side) => void;
  drop: () => void;
}

const EDGE = 26;
const FIRST_FLIP = 650;
const NEXT_FLIP = 1_600;
/** The new page is on its way in. */
const WHILE_FLIPPING = 480;
const BETWEEN_MOVES = 140;

/**
 * Follows the finger that carries an item over Home. It works on the platform's own touches: once something is carried,
 * every move goes to the whole screen, and neither the pager nor a widget gets one.
 */
export function makeCarry() {
  const at = new Animated.ValueXY();
  let listener: CarryListener = { move: () => false, flip() {}, drop() {} };
  let held: string | undefined;
  let carried: CarriedItem | undefined;
  let isTaken = false;
  let side: Side | undefined;
  let edgeTimer: ReturnType<typeof setTimeout> | undefined;
  /** When the item last took another place, by the clock of the touches. */
  let lastMove = 0;

  const float = ({ grab, screen }: CarriedItem, { x, y }: Point) =>
    at.setValue({ x: x - grab.x - screen.x, y: y - grab.y - screen.y });

  function flipAfter(wait: number): void {
    clearTimeout(edgeTimer);
    edgeTimer = setTimeout(() => {
      if (!carried || !side) return;
      lastMove = Number.POSITIVE_INFINITY;
      setTimeout(() => {
        lastMove = 0;
      }, WHILE_FLIPPING);
      listener.flip(carried, side);
      flipAfter(NEXT_FLIP);
    }, wait);
  }

  function end(): void {
    clearTimeout(edgeTimer);
    carried = undefined;
    held = undefined;
    side = undefined;
    isTaken = false;
    listener.drop();
  }

  function onMove({ nativeEvent: { pageX: x, pageY: y, timestamp } }: GestureResponderEvent): void {
    if (!carried) return;
    float(carried, { x, y });
    const now = x < EDGE ? -1 : x > carried.width - EDGE ? 1 : undefined;
    if (now !== side) {
      side = now;
      if (side) flipAfter(FIRST_FLIP);
      else clearTimeout(edgeTimer);
    }
    if (timestamp - lastMove < BETWEEN_MOVES) return;
    const finger = { x: x - carried.pages.x, y: y - carried.pages.y };
    if (listener.move(carried, finger)) lastMove = timestamp;
  }

  return {
    /** Where the floating copy is drawn. */
    at,
    /** For the view that holds everything. */
    responder: {
      onMoveShouldSetResponderCapture() {
        // The press on the item ends before this view has its moves.
        isTaken = carried !== undefined;
        return isTaken;
      },
      onResponderTerminationRequest: () => false,
      onResponderMove: onMove,
      onResponderRelease: end,
      onResponderTerminate: end,
    },
    listen(next: CarryListener): void {
      listener = next;
    },
    /** A finger rests on an item. */
    hold(id: string): void {
      held = id;
    },
    /** Takes the item up, unless the finger has lifted meanwhile. It floats where it stood. */
    start(item: CarriedItem, finger: Point): boolean {
      if (item.id !== held) return false;
      carried = item;
      lastMove = 0;
      float(item, finger);
      return true;
    },
    /** Whether a press that has ended was the last of the item; once it was moved, its moves end by themselves. */
    letGoOf: (id: string): boolean => held === id && !isTaken,
    end,
  };
}

export type DragCarrier = ReturnType<typeof makeCarry>;
