import type { CalendarEvent } from "@/records/calendar-events";
import { fieldsOf, newValues, repeatWords, valuesOf } from "./event-values";
import { type EventWhen, endingAt, endingOn, endOf, newWhen, spanOf, startOf, whenOf } from "./event-when";
import { describeRule } from "./repeats";

const at = (text: string) => new Date(text).getTime();

test.each([
  ["RRULE:FREQ=WEEKLY;INTERVAL=2", "Every 2 weeks"],
  ["freq=daily;COUNT=5", "Every day, 5 times"],
  ["FREQ=MONTHLY;UNTIL=20260630T000000Z", "Every month until 30 Jun 2026"],
  ["FREQ=WEEKLY;INTERVAL=0;BYDAY=MO,WE", "Every week"],
  ["FREQ=YEARLY;COUNT=2;UNTIL=20260630", "Every year, 2 times"],
  ["FREQ=HOURLY", undefined],
  ["FREQ=NONE", undefined],
  ["nonsense", undefined],
])("%s reads %s", (rule, words) => expect(describeRule(rule)).toBe(words));

test.each([
  [true, "2025-03-07T00:00", "2025-03-08T00:00", "Friday 7 March, all day"],
  [true, "2025-03-07T00:00", "2025-03-10T00:00", "Fri 7 Mar to Sun 9 Mar, all day"],
  [true, "2025-03-07T00:00", "2025-03-07T00:00", "Friday 7 March, all day"],
  [true, "2025-03-06T22:00", "2025-03-07T22:00", "Friday 7 March, all day"],
  [false, "2025-03-07T09:00", "2025-03-07T10:30", "Friday 7 March, 9:00 am – 10:30 am"],
  [false, "2025-03-07T21:00", "2025-03-08T01:00", "Fri 7 Mar, 9:00 pm to Sat 8 Mar, 1:00 am"],
])("all day %s from %s to %s reads “%s”", (allDay, start, end, words) =>
  expect(whenOf({ allDay, startAt: at(start), endAt: at(end) })).toBe(words),
);

describe("the times on the form", () => {
  const when: EventWhen = { allDay: false, startDay: "2025-03-03", startTime: "10:00", lasts: 60 };
  test.each<[string, Partial<EventWhen>, string, string]>([
    ["another first day takes the end along", { startDay: "2025-03-05" }, "2025-03-05T10:00", "2025-03-05T11:00"],
    ["also over the end of daylight saving", { startDay: "2025-04-07" }, "2025-04-07T10:00", "2025-04-07T11:00"],
    ["another start takes the end along", { startTime: "09:30" }, "2025-03-03T09:30", "2025-03-03T10:30"],
    ["another end leaves the start", endingAt(when, "12:00"), "2025-03-03T10:00", "2025-03-03T12:00"],
    ["an end before the start makes it an hour", endingOn(when, "2025-03-01"), "2025-03-03T10:00", "2025-03-03T11:00"],
    ["all day is until midnight", { allDay: true }, "2025-03-03T00:00", "2025-03-04T00:00"],
    [
      "and never ends before it starts",
      { allDay: true, ...endingOn(when, "2025-03-01") },
      "2025-03-03T00:00",
      "2025-03-04T00:00",
    ],
  ])("%s", (_what, change, from, to) =>
    expect(spanOf({ ...when, ...change })).toMatchObject({ startAt: at(from), endAt: at(to) }),
  );

  test("a time is the one on the clock, also on the day when daylight saving starts", () => {
    const early: EventWhen = { ...when, startDay: "2025-10-05", startTime: "01:00" };
    expect(endOf({ ...early, ...endingAt(early, "12:00") })).toEqual(new Date("2025-10-05T12:00"));
  });

  test.each([
    [String(at("2025-03-03T07:05")), "2025-03-03T07:05"],
    ["2025-03-03T07:05", "2025-03-03T07:05"],
    [undefined, "2025-03-01T15:00"],
    ["soon", "2025-03-01T15:00"],
  ])("a new event asked for with %s starts at %s", (date, start) =>
    expect(startOf(newWhen(date, at("2025-03-01T14:20")))).toEqual(new Date(start)),
  );
});

describe("what is saved", () => {
  const event: CalendarEvent = {
    _id: "event",
    title: "Clean the printer",
    allDay: true,
    startAt: at("2025-04-01T00:00"),
    endAt: at("2025-04-02T00:00"),
    // Made on a phone in another zone.
    seriesStartAt: at("2025-03-04T03:00"),
    seriesEndAt: at("2025-03-06T03:00"),
    rrule: "FREQ=WEEKLY;INTERVAL=2",
    visibility: "team",
    native: true,
    canEdit: true,
  };

  test("a new title leaves the days and the rule alone", () => {
    const fields = fieldsOf({ ...valuesOf(event), title: " Clean it " }, event);
    expect(fields).toMatchObject({ title: "Clean it", startAt: event.seriesStartAt, endAt: event.seriesEndAt });
    expect(fields.rrule).toBeUndefined();
    expect(repeatWords(valuesOf(event), event.rrule)).toBe("Every 2 weeks");
  });

  test("a picked choice takes the place of the whole rule", () => {
    const values = { ...valuesOf(event), repeat: "weekly" as const };
    expect(fieldsOf(values, event).rrule).toBe("FREQ=WEEKLY");
    expect(repeatWords(values, event.rrule)).toBe("Every week");
    expect(fieldsOf({ ...values, repeat: "none" }, event).rrule).toBeNull();
  });

  test("an event of some days that no longer lasts all day has an hour on its first and last day", () => {
    const values = valuesOf({
      ...event,
      seriesStartAt: at("2025-03-04T00:00"),
      seriesEndAt: at("2025-03-06T00:00"),
    });
    expect(spanOf({ ...values, allDay: false })).toMatchObject({
      startAt: at("2025-03-04T09:00"),
      endAt: at("2025-03-05T10:00"),
    });
  });

  test("what is left empty is cleared", () =>
    expect(fieldsOf({ ...newValues(newWhen(undefined, 0)), title: "x", notes: " " })).toMatchObject({
      location: null,
      description: null,
      entityId: null,
      rrule: null,
    }));
});
