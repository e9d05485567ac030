/*
 * Tries the calendar through a sample server, signed in as different staff, and the repeat rules
 * directly through occurrencesOf. Each test that needs a server makes its own, so no event leaks
 * into the next. The last two tests follow the tie between an event and its job's install day from
 * both ends: first the event is changed and the day read, then the day is changed and the event
 * read.
 */
import { addDays } from "date-fns/addDays";
import { startOfDay } from "date-fns/startOfDay";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { occurrencesOf } from "./occurrences";
import { events } from "./tables";

/**
 * Text without a zone is read as local time, so the tests hold in whichever zone they run.
 */
const at = (text: string) => new Date(text).getTime();
/**
 * Private, and over midnight on purpose: the install day can then hold a start but no end. The
 * tests spread their changes over these fields.
 */
const fields: ArgsOf<"calendar:create"> = {
  title: "Hoist the beams",
  allDay: false,
  startAt: at("2031-03-04T21:00"),
  endAt: at("2031-03-05T01:00"),
  rrule: null,
  location: null,
  description: null,
  visibility: "private",
  entityId: "job-1050",
  install: true,
  people: ["printer"],
};

// 31 March 2025 is a Monday. The second rule stops at its third time, on the Monday after. The
// third skips April, which has no 31st, and goes on to 31 May.
test.each([
  ["FREQ=WEEKLY;INTERVAL=2", ["2025-03-31T09:00", "2025-04-14T09:00", "2025-04-28T09:00"]],
  ["RRULE:FREQ=WEEKLY;BYDAY=MO,WE;COUNT=3", ["2025-03-31T09:00", "2025-04-02T09:00", "2025-04-07T09:00"]],
  ["FREQ=MONTHLY;UNTIL=20250601T000000Z", ["2025-03-31T09:00", "2025-05-31T09:00"]],
])("%s falls on the same time of day, also when the clocks change", (rrule, starts) => {
  const event = { startAt: at("2025-03-31T09:00"), endAt: at("2025-03-31T10:00"), rrule };
  // The first rule has no end and falls seven times in this range, hence the cut to three.
  const found = occurrencesOf(event, at("2025-03-01T00:00"), at("2025-06-30T00:00")).slice(0, 3);
  expect(found.map(({ startAt }) => startAt)).toEqual(starts.map(at));
});

test("what repeats is read with its next time and its first", async () => {
  const office = askAs("office", createSampleServer());
  const today = startOfDay(Date.now());
  // Fourteen days hold one time of a fortnightly event. This one began 21 days ago, so it fell on
  // day -7 and falls next on day 7.
  const range = { from: today.getTime(), to: addDays(today, 14).getTime(), limit: 99 };
  const clean = (await office.read("calendar:listRange", range)).find(({ title }) => title === "Clean the big printer");
  const { startAt, seriesStartAt = 0 } = (await office.read("calendar:get", { eventId: clean?._id ?? "" })) ?? {};
  expect(startAt).toBe(clean?.startAt);
  expect(seriesStartAt).toBeLessThan(today.getTime());
});

// The installer is neither the owner nor on the event, so the list leaves it out. The printer is
// on it, so sees it with `canEdit` false and gets 403 for trying to remove it.
test("a private event is seen by the people on it, and changed by who made it", async () => {
  const server = createSampleServer();
  const [office, printer, installer] = (["office", "printer", "installer"] as const).map((as) => askAs(as, server));
  await office?.save("calendar:create", fields);
  const range = { from: startOfDay(fields.startAt).getTime(), to: addDays(fields.startAt, 1).getTime(), limit: 9 };
  const named = async (ask = office) =>
    (await ask?.read("calendar:listRange", range))?.find(({ title }) => title === fields.title);
  expect(await named(installer)).toBeUndefined();
  const seen = await named(printer);
  expect(seen).toMatchObject({ canEdit: false, ownerName: "Tom Whitfield", kind: "install" });
  await expect(printer?.save("calendar:remove", { eventId: seen?._id })).rejects.toMatchObject({ status: 403 });
});

test("an install for a job is one of its install days for as long as it is one", async () => {
  const office = askAs("office", createSampleServer());
  const days = async () => (await office.read("lineInstalls:forJob", { jobId: "job-1050" })).days;
  await office.save("calendar:create", fields);
  const [day] = (await days()) ?? [];
  expect(day).toMatchObject({ day: "2031-03-04", from: "21:00", people: [{ name: "Mei Tanaka" }] });
  // The note is typed on the job's side and isn't a field of the event. It has to outlast the move
  // below.
  await office.save("jobDates:change", { jobId: "job-1050", id: day?.id, day: day?.day, note: "Bring the lift" });

  const range = { from: fields.startAt, to: fields.endAt, limit: 9 };
  const [event] = await office.read("calendar:listRange", range);
  // From a timed event to an all-day one, which ends at the next midnight. The day must lose its
  // hours, too.
  const moved = { ...fields, allDay: true, startAt: at("2031-03-06T00:00"), endAt: at("2031-03-07T00:00") };
  await office.save("calendar:update", { eventId: event?._id, ...moved });
  expect(await days()).toEqual([{ ...day, day: "2031-03-06", from: undefined, to: undefined, note: "Bring the lift" }]);
  await office.save("calendar:remove", { eventId: event?._id });
  expect(await days()).toEqual([]);
});

test("an event that is an install day moves with it, stays there when only a note is typed, and goes with it", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("office", server);
  const dayNow = async () => (await read("lineInstalls:forJob", { jobId: "job-1050" })).days?.[0];
  await save("calendar:create", fields);
  // Read from the store, because asSent leaves `dayId` out of what the calls give.
  const { _id: eventId = "", dayId = "" } = server.store.list(events, { title: fields.title })[0] ?? {};
  const day = { jobId: "job-1050", id: dayId };
  // The people are changed on the day, and the event is then expected to name the installer alone.
  await save("jobDates:setPeople", { ...day, userIds: ["installer"] });

  const change = (to: Omit<ArgsOf<"lineInstalls:changeDay">, "jobId" | "id">) => () =>
    save("lineInstalls:changeDay", { ...day, ...to });
  const attributes = { install_date: at("2031-03-14T09:00") };
  // Each move starts from where the last one left the event. Four hours from 21:00 stay four hours
  // and end at 01:00. Without a start the event takes the whole day. The job's own install date
  // moves it to the 14th, still all day. A start on an all-day event gives it one hour, 07:00 to
  // 08:00.
  for (const [move, startAt, endAt] of [
    [change({ day: "2031-03-10", from: "21:00", kind: "install" }), "2031-03-10T21:00", "2031-03-11T01:00"],
    [change({ day: "2031-03-12", kind: "install" }), "2031-03-12T00:00", "2031-03-13T00:00"],
    [() => save("entities:update", { entityId: day.jobId, attributes }), "2031-03-14T00:00", "2031-03-15T00:00"],
    [change({ day: "2031-03-17", from: "07:00", kind: "bump_out" }), "2031-03-17T07:00", "2031-03-17T08:00"],
  ] as const) {
    await move();
    const moved = await dayNow();
    const event = await read("calendar:get", { eventId });
    const now = { allDay: !moved?.from, startAt: at(startAt), endAt: at(endAt) };
    expect(event).toMatchObject({ ...now, people: [{ userId: "installer" }] });
    // Saves the times just read with nothing new but the description. The day has to come out
    // unchanged, so a day with no end must not gain the event's 08:00.
    await save("calendar:update", { ...fields, ...now, eventId, people: ["installer"], description: `By ${startAt}` });
    expect(await dayNow()).toEqual(moved);
  }

  const owner = askAs("owner", server);
  const { binId } = await owner.save("jobs:remove", { entityId: day.jobId });
  // Without its job the event has no day to stand on. It is back once the job is restored.
  expect(await read("calendar:get", { eventId })).toBeNull();
  await owner.save("jobs:restoreDeleted", { binId });
  expect(await read("calendar:get", { eventId })).toMatchObject({ title: fields.title });

  await save("lineInstalls:removeDay", day);
  expect(await read("calendar:get", { eventId })).toBeNull();
  // A day taken off its job leaves nothing to change, so the update is refused instead of bringing
  // the day back.
  await expect(save("calendar:update", { ...fields, eventId })).rejects.toMatchObject({ status: 422 });
});
