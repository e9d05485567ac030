import { act, renderHook } from "@testing-library/react-native";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { useNow } from "./use-now";

const clock = (now: number) => new Date(now).toTimeString().slice(0, 8);

beforeEach(() => {
  jest.useFakeTimers({ now: new Date(2025, 2, 6, 9, 0, 40) });
  returnToApp();
});
afterEach(() => jest.useRealTimers());

it("moves on the minute, with one timer for everybody", () => {
  const { result, unmount } = renderHook(useNow);
  const other = renderHook(useNow);
  expect(clock(result.current)).toBe("09:00:00");
  expect(jest.getTimerCount()).toBe(1);

  act(() => jest.advanceTimersByTime(20_000));
  expect([result.current, other.result.current].map(clock)).toEqual(["09:01:00", "09:01:00"]);

  unmount();
  act(() => jest.advanceTimersByTime(60_000));
  expect(clock(other.result.current)).toBe("09:02:00");

  other.unmount();
  expect(jest.getTimerCount()).toBe(0);
});

it("rests while the app is away and is right at once on return", () => {
  const { result } = renderHook(useNow);
  act(leaveApp);
  expect(jest.getTimerCount()).toBe(0);

  jest.setSystemTime(new Date(2025, 2, 6, 17, 30, 5));
  act(returnToApp);
  expect(clock(result.current)).toBe("17:30:00");
  expect(jest.getTimerCount()).toBe(1);
});
