import { act, renderHook } from "@testing-library/react-native";
import { countAsAsked, countAsUnderWay, countWhile } from "@/platform/work-under-way";
import { leaveApp, returnToApp } from "@/testing/phone/app-state";
import { wasClosed } from "@/testing/phone/link-tap";
import { useFreshStart } from "./use-fresh-start";

const reload = jest.spyOn(globalThis.expo, "reloadAppAsync");

test.each([
  ["with a PDF open", { pdf: true, closed: true }, 1],
  ["with nothing open", { closed: true }, 0],
  ["with a PDF open while a change is being saved", { pdf: true, closed: true, saving: true }, 0],
  ["with a PDF open over something half typed", { pdf: true, closed: true, typed: true }, 0],
  ["not by the user, but by Android, which still hands over the answer", { pdf: true }, 0],
])("a window that was closed %s", async (_, now: Record<string, boolean>, restarts) => {
  reload.mockClear();
  wasClosed.mockReturnValue(!!now.closed);
  const ends: (() => void)[] = [];
  const waits = () => new Promise<void>((resolve) => ends.push(resolve));
  if (now.pdf) countAsAsked(waits());
  if (now.saving) countAsUnderWay(waits());
  if (now.typed) ends.push(countWhile(() => true));

  leaveApp();
  const { result: startsAnew } = renderHook(useFreshStart);
  expect(startsAnew.current).toBe(restarts > 0);
  expect(reload).not.toHaveBeenCalled();
  await act(async () => returnToApp());
  expect(reload).toHaveBeenCalledTimes(restarts);
  for (const end of ends) end();
  await act(async () => {});
});
