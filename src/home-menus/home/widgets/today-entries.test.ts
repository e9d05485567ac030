import { todayEntries } from "./today-entries";

const now = new Date("2026-03-06T15:00").getTime();
const at = (time: string, day = "2026-03-06") => new Date(`${day}T${time}`).getTime();

const install = { jobId: "job", dayId: "day", job: "Shopfront", day: "2026-03-06" as const };
const event = { _id: "event", title: "Toolbox talk", startAt: at("07:00"), allDay: false };

const listed = (...given: Parameters<typeof todayEntries>) =>
  todayEntries(...given).map(({ title, words }) => `${title}: ${words}`);

test("the day's entries stand by their time, events before installs", () => {
  const noStart = { ...event, startAt: undefined };
  const events = [
    event,
    noStart,
    { ...event, _id: "holiday", title: " ", startAt: at("00:00", "2026-03-05"), allDay: true },
  ];
  const installs = [
    { ...install, from: "07:00" as const },
    { ...install, from: "06:30" as const, tbc: true },
    { ...install, kind: "bump_out" as const },
    { ...install, job: "Paid ahead", stage: "paid" as const },
    { ...install, job: "Called off", stage: "lost" as const },
  ];
  expect(listed(events, installs, now)).toEqual([
    "No title: All day",
    "Bump out · Shopfront: All day",
    "Install · Paid ahead: All day",
    "Install · Shopfront: All day · TBC",
    "Toolbox talk: 7:00 am",
    "Install · Shopfront: 7:00 am",
  ]);
});

test("further west, the next day's all-day events and installs begin tonight, but aren't on today", () => {
  const allDay = (title: string, from: number, to: number) => ({
    ...event,
    title,
    allDay: true,
    startAt: from,
    endAt: to,
  });
  const yesterday = allDay("Yesterday", at("02:00", "2026-03-05"), at("02:00"));
  const today = allDay("Today", at("21:00", "2026-03-05"), at("21:00"));
  const tomorrow = allDay("Tomorrow", at("21:00"), at("21:00", "2026-03-07"));
  const installs = [install, { ...install, day: "2026-03-07" as const }];
  expect(listed([yesterday, today, tomorrow], installs, now)).toEqual([
    "Today: All day",
    "Install · Shopfront: All day",
  ]);
});

test("an install starts at its time on the clock also on a day when the clocks change", () => {
  const changes = new Date("2026-04-05T12:00").getTime();
  const [entry] = todayEntries([], [{ ...install, day: "2026-04-05", from: "09:30" }], changes);
  expect(entry).toMatchObject({ at: at("09:30", "2026-04-05"), words: "9:30 am" });
});
