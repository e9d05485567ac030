import { Animated, type GestureResponderEvent } from "react-native";
import { makeZoom } from "./make-zoom";

/** Touches are given by their distance from the middle of a frame of 400 by 800 points. */
type Touch = [x: number, y: number];

const touch = (touches: Touch[], [x, y]: Touch = touches[0] ?? [0, 0]) => {
  const point = (left: number, top: number) => ({ pageX: 200 + left, pageY: 400 + top });
  const nativeEvent = {
    ...point(x, y),
    locationX: 200 + x,
    locationY: 400 + y,
    touches: touches.map(([left, top]) => point(left, top)),
  };
  return { nativeEvent } as unknown as GestureResponderEvent;
};

let zoom: ReturnType<typeof makeZoom>;
const onZoomChange = jest.fn();
const onScaleChange = jest.fn();
const onLongPress = jest.fn();

/** Animations run on the phone's own thread, which a test hasn't got: they arrive at once. */
const arriveAtOnce = (value: Animated.Value | Animated.ValueXY, { toValue }: Animated.TimingAnimationConfig) => {
  const start = (done?: Animated.EndCallback) => {
    value.setValue(toValue as never);
    done?.({ finished: true });
  };
  return { start, stop() {}, reset() {} };
};

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Animated, "timing").mockImplementation(arriveAtOnce);
  onZoomChange.mockClear();
  onScaleChange.mockClear();
  onLongPress.mockClear();
  zoom = makeZoom();
  zoom.listen({ onZoomChange, onScaleChange, onLongPress });
  zoom.setFrame({ width: 400, height: 800 });
  zoom.setPicture({ width: 4000, height: 4000 });
});

/** How the picture lies. */
function view() {
  const [x, y, scale] = zoom.transform.flatMap((step) => Object.values<unknown>(JSON.parse(JSON.stringify(step))));
  return { scale, x, y };
}

function drag(from: Touch[], ...steps: Touch[][]) {
  zoom.handlers.onResponderGrant(touch(from));
  for (const step of steps) zoom.handlers.onResponderMove(touch(step));
  zoom.handlers.onResponderRelease(touch([], steps.at(-1)?.[0] ?? from[0]));
}

function tap(at: Touch, after = 50) {
  drag([at]);
  jest.advanceTimersByTime(after);
}

test("a double tap keeps the tapped point in place, and another shows the whole picture", () => {
  tap([40, 60]);
  tap([40, 60]);
  // The picture fills the frame's width alone: at 2.5 its 400 points are 1000 both ways.
  expect(view()).toEqual({ scale: 2.5, x: -60, y: -90 });
  expect(onZoomChange).toHaveBeenLastCalledWith(true);
  tap([0, 0]);
  tap([0, 0]);
  expect(view()).toEqual({ scale: 1, x: 0, y: 0 });
  expect(onZoomChange).toHaveBeenLastCalledWith(false);
});

test.each<[string, Touch, Touch, number]>([
  ["too late", [0, 0], [0, 0], 350],
  ["too far apart", [0, 0], [50, 0], 50],
])("two taps %s are no double tap", (_what, first, second, after) => {
  tap(first, after);
  tap(second);
  expect(view().scale).toBe(1);
});

test("a pinch zooms about the fingers, within limits, and the last finger moves on from there", () => {
  drag(
    [
      [-50, 0],
      [50, 0],
    ],
    [
      [-100, 0],
      [100, 0],
    ],
    [[0, 0]],
    [[30, 0]],
  );
  expect(view()).toEqual({ scale: 2, x: 30, y: 0 });
  drag(
    [
      [-10, 0],
      [10, 0],
    ],
    [
      [-190, 0],
      [190, 0],
    ],
  );
  expect(view().scale).toBe(5);
  drag([[0, 0]], [[5000, 5000]]);
  // Its edges stop at the frame's.
  expect(view()).toEqual({ scale: 5, x: 800, y: 600 });
});

test("an unzoomed picture leaves swipes to the pager, and a pinch or a zoomed one doesn't", () => {
  const { handlers } = zoom;
  handlers.onResponderGrant(touch([[0, 0]]));
  handlers.onResponderMove(touch([[-90, 0]]));
  expect(view().x).toBe(0);
  expect(handlers.onResponderTerminationRequest()).toBe(true);
  handlers.onResponderStart(
    touch([
      [-90, 0],
      [90, 0],
    ]),
  );
  expect(handlers.onResponderTerminationRequest()).toBe(false);
  handlers.onResponderTerminate();
  expect(handlers.onResponderTerminationRequest()).toBe(true);
});

test("holding a still finger is a long press and no tap", () => {
  zoom.handlers.onResponderGrant(touch([[0, 0]]));
  jest.advanceTimersByTime(500);
  zoom.handlers.onResponderRelease(touch([], [0, 0]));
  expect(onLongPress).toHaveBeenCalledTimes(1);
  tap([0, 0]);
  expect(view().scale).toBe(1);

  zoom.handlers.onResponderGrant(touch([[0, 0]]));
  zoom.handlers.onResponderMove(touch([[9, 0]]));
  jest.advanceTimersByTime(600);
  expect(onLongPress).toHaveBeenCalledTimes(1);
});

test("two still fingers are neither a long press nor a tap, however quickly they come and go", () => {
  const { handlers } = zoom;
  const both: Touch[] = [
    [0, 0],
    [30, 0],
  ];
  handlers.onResponderGrant(touch([[0, 0]]));
  handlers.onResponderStart(touch(both));
  jest.advanceTimersByTime(600);
  expect(onLongPress).not.toHaveBeenCalled();
  handlers.onResponderRelease(touch([], [0, 0]));

  for (const _tap of ["first", "second"]) {
    handlers.onResponderGrant(touch([[0, 0]]));
    handlers.onResponderStart(touch(both));
    handlers.onResponderRelease(touch([], [0, 0]));
    jest.advanceTimersByTime(50);
  }
  expect(view().scale).toBe(1);
});

test("a turned phone shows the whole picture again", () => {
  tap([0, 0]);
  tap([0, 0]);
  zoom.setFrame({ width: 800, height: 400 });
  expect(view().scale).toBe(1);
  expect(onZoomChange).toHaveBeenLastCalledWith(false);
});

test("buttons zoom in steps about the middle, up to a limit and back, and the scale is told", () => {
  drag(
    [
      [-50, 0],
      [50, 0],
    ],
    [
      [-100, 40],
      [100, 40],
    ],
  );
  expect(view()).toEqual({ scale: 2, x: 0, y: 0 });
  drag([[0, 0]], [[100, 0]]);
  zoom.step(1.75);
  expect(view()).toEqual({ scale: 3.5, x: 175, y: 0 });
  zoom.step(1.75);
  zoom.step(1.75);
  expect(view().scale).toBe(5);
  expect(onScaleChange.mock.calls).toEqual([[2], [3.5], [5]]);
  zoom.fit();
  zoom.step(1 / 1.75);
  expect(view()).toEqual({ scale: 1, x: 0, y: 0 });
  expect(onScaleChange.mock.calls.slice(3)).toEqual([[1]]);
  expect(onZoomChange.mock.calls).toEqual([[true], [false]]);
});
