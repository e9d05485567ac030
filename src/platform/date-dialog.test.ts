/*
 * Checks that a time which the clocks skip today still comes back just as it was picked.
 */
import { pickNext } from "@/testing/phone/date-dialog";
import { pickTime } from "./date-dialog";

test("half past two can be picked on the day on which the clocks go forward at two", async () => {
  jest.useFakeTimers({ now: new Date("2026-10-04T09:00") });
  pickNext(new Date("2026-10-05T02:30"));
  expect(await pickTime("09:00")).toBe("02:30");
});
