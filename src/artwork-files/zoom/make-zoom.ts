import { Animated, type GestureResponderEvent } from "react-native";
import { heldScale, inBounds, type Point, type Size, scaled, WHOLE, type ZoomView } from "./zoom-view";

const DOUBLE_TAP_SCALE = 2.5;
/** At or below this scale a picture springs back to the whole of it. */
const NEARLY_WHOLE = 1.02;
const ANIMATION = 180;
/** Smaller changes of the scale aren't told. */
const SCALE_STEP = 0.01;

const TAP = 250;
const DOUBLE_TAP = { within: 300, distance: 40 };
const MOVE = 8;
const LONG_PRESS = 500;

type Gesture = { fingers: number; from: ZoomView; at: Point; apart: number };

export interface ZoomListeners {
  /** A zoomed picture takes the swipes that would turn the page. */
  onZoomChange?: (isZoomed: boolean) => void;
  /** At the end of each gesture. */
  onScaleChange?: (scale: number) => void;
  onLongPress?: () => void;
}

const isNearlyWhole = ({ scale }: ZoomView) => scale <= NEARLY_WHOLE;

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

/**
 * Pinching, moving and double-tapping one picture. It works on the platform's own touches, so that an unzoomed picture
 * leaves a swipe to the pager around it.
 */
export function makeZoom() {
  const scale = new Animated.Value(WHOLE.scale);
  const x = new Animated.Value(WHOLE.x);
  const y = new Animated.Value(WHOLE.y);

  let listeners: ZoomListeners = {};
  let view = WHOLE;
  let frame: Size = { width: 0, height: 0 };
  let picture: Size | undefined;
  let isZoomed = false;
  let toldScale = WHOLE.scale;
  let gesture: Gesture | undefined;

  /** The frame's centre on the screen. */
  let centre: Point = { x: 0, y: 0 };
  let start = { time: 0, at: WHOLE as Point };
  let hasMoved = false;
  let lastTap: { time: number; at: Point } | undefined;
  let longPress: ReturnType<typeof setTimeout> | undefined;
  let wasLongPress = false;

  function show(next: ZoomView, animated = false): void {
    view = inBounds(next, frame, picture);
    const { scale: toScale, x: toX, y: toY } = view;
    if (animated) {
      const run = (value: Animated.Value, toValue: number) =>
        Animated.timing(value, { toValue, duration: ANIMATION, useNativeDriver: true });
      Animated.parallel([run(scale, toScale), run(x, toX), run(y, toY)]).start();
      return;
    }
    scale.setValue(toScale);
    x.setValue(toX);
    y.setValue(toY);
  }

  function setZoomed(next: boolean): void {
    if (next === isZoomed) return;
    isZoomed = next;
    listeners.onZoomChange?.(next);
  }

  /** The view has come to rest. */
  function tell(): void {
    setZoomed(!isNearlyWhole(view));
    if (Math.abs(view.scale - toldScale) < SCALE_STEP) return;
    toldScale = view.scale;
    listeners.onScaleChange?.(toldScale);
  }

  /** Runs to a view, or to the whole picture where hardly more than that would be left out. */
  function runTo(next: ZoomView): void {
    show(isNearlyWhole(next) ? WHOLE : next, true);
    tell();
  }

  const fromCentre = ({ pageX, pageY }: { pageX: number; pageY: number }): Point => ({
    x: pageX - centre.x,
    y: pageY - centre.y,
  });

  /** Also when a finger has come or gone: the picture goes on from where it is. */
  function beginGesture(event: GestureResponderEvent): void {
    const { at, apart, fingers } = touchOf(event);
    gesture = fingers > 0 ? { fingers, from: view, at, apart } : undefined;
    if (fingers < 2) return;
    // However still they lie: two fingers neither tap nor hold the picture.
    countAsMoved();
    setZoomed(true);
  }

  function countAsMoved(): void {
    hasMoved = true;
    clearTimeout(longPress);
  }

  function touchOf({ nativeEvent: { touches } }: GestureResponderEvent) {
    const [first, second] = touches.map(fromCentre);
    const at = first ?? WHOLE;
    if (!first || !second) return { fingers: touches.length, at, apart: 1 };
    const between = { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
    return { fingers: touches.length, at: between, apart: distance(first, second) || 1 };
  }

  function settle(): void {
    clearTimeout(longPress);
    gesture = undefined;
    if (isNearlyWhole(view)) show(WHOLE, true);
    tell();
  }

  /** True for the second of two taps. */
  function isDoubleTap(at: Point): boolean {
    const now = Date.now();
    const before = lastTap;
    const isSecond = !!before && now - before.time < DOUBLE_TAP.within && distance(before.at, at) < DOUBLE_TAP.distance;
    lastTap = isSecond ? undefined : { time: now, at };
    return isSecond;
  }

  const handlers = {
    onStartShouldSetResponder: () => true,
    onMoveShouldSetResponder: ({ nativeEvent }: GestureResponderEvent) => isZoomed || nativeEvent.touches.length > 1,
    onResponderTerminationRequest: () => !isZoomed,

    onResponderGrant(event: GestureResponderEvent) {
      const { pageX, pageY, locationX, locationY } = event.nativeEvent;
      centre = { x: pageX - locationX + frame.width / 2, y: pageY - locationY + frame.height / 2 };
      start = { time: Date.now(), at: { x: pageX, y: pageY } };
      hasMoved = false;
      wasLongPress = false;
      clearTimeout(longPress);
      beginGesture(event);
      if (listeners.onLongPress && gesture?.fingers === 1)
        longPress = setTimeout(() => {
          wasLongPress = true;
          listeners.onLongPress?.();
        }, LONG_PRESS);
      // Keeps the pager from scrolling along while the picture is moved.
      return isZoomed;
    },

    /** A second finger: the pager has to stand still before it can take the pinch for a swipe. */
    onResponderStart(event: GestureResponderEvent) {
      if (event.nativeEvent.touches.length > 1) beginGesture(event);
    },

    onResponderMove(event: GestureResponderEvent) {
      const { fingers, at, apart } = touchOf(event);
      if (fingers !== gesture?.fingers) beginGesture(event);
      if (!gesture) return;
      const { pageX, pageY } = event.nativeEvent;
      const travel = Math.max(Math.abs(pageX - start.at.x), Math.abs(pageY - start.at.y));
      if (travel > MOVE) countAsMoved();
      const { from } = gesture;
      if (fingers > 1) show(scaled(from, heldScale((from.scale * apart) / gesture.apart), gesture.at, at));
      else if (view.scale > 1) show(scaled(from, from.scale, gesture.at, at));
    },

    onResponderRelease({ nativeEvent }: GestureResponderEvent) {
      const isTap = !hasMoved && !wasLongPress && Date.now() - start.time < TAP;
      const at = fromCentre(nativeEvent);
      if (isTap && isDoubleTap(at)) show(view.scale > 1 ? WHOLE : scaled(WHOLE, DOUBLE_TAP_SCALE, at), true);
      settle();
    },

    onResponderTerminate: settle,
  };

  return {
    /** For the layer that holds the picture; the offsets come first. */
    transform: [{ translateX: x }, { translateY: y }, { scale }],
    /** For the frame around it. */
    handlers,
    listen(next: ZoomListeners): void {
      listeners = next;
      if (!next.onLongPress) clearTimeout(longPress);
    },
    /** Zooms about the frame's centre. */
    step: (factor: number) => runTo(scaled(view, heldScale(view.scale * factor), WHOLE)),
    /** Shows the whole picture again. */
    fit: () => runTo(WHOLE),
    /** A frame of another size shows the whole picture again. */
    setFrame(next: Size): void {
      if (next.width === frame.width && next.height === frame.height) return;
      frame = next;
      show(WHOLE);
      tell();
    },
    setPicture(size: Size): void {
      picture = size;
    },
  };
}
