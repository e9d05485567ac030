/*
 * Checks through the server's own calls that a thread and an alert put off until tomorrow both
 * return at nine by the clock.
 */
import { parseISO } from "date-fns/parseISO";
import { askAs } from "../ask-as";
import { createSampleServer } from "../server";

afterEach(() => jest.useRealTimers());

// Both dates are Saturdays before a clock change in south-eastern Australia, where adding 24 hours
// would miss the hour.
test.each(["2031-04-05", "2031-10-04"])(
  "what is put off until tomorrow on %s is back at 9, though the clocks change",
  async (saturday) => {
    jest.useFakeTimers({ now: parseISO(`${saturday}T15:00`) });
    const { read, save } = askAs("owner", createSampleServer());
    const threadId = "thread-everything";
    await save("inbox:setThreadState", { threadId, snoozedUntil: "tomorrow" });
    const { thread } = (await read("inbox:getThread", { threadId })) ?? {};
    expect(new Date(thread?.snoozedUntil ?? 0).getHours()).toBe(9);
    const alert = await save("checks:snoozeAlert", { alertIds: ["alert-mail"], until: "tomorrow" });
    expect(alert).toEqual({ words: "at 9:00 am on Sunday" });
  },
);
