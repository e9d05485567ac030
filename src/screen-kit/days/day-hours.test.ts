import { finishIsTooEarly, hoursFrom, setTimes } from "./day-hours";

const usual = { from: "07:00", to: "15:00" } as const;

test.each([
  [{}, {}, false],
  [{ from: "" }, {}, false],
  [{ from: "soon" }, { from: "07:00" }, false],
  [{ from: "09:00" }, { from: "09:00" }, false],
  [{ to: "07:00" }, {}, false],
  [{ from: "09:00", to: "09:00" }, { from: "09:00", to: "09:00" }, true],
  [{ from: "09:00", to: "09:01" }, { from: "09:00", to: "09:01" }, false],
])("hours opened on %j send %j; the finish is too early: %s", (opened, sent, early) => {
  const hours = hoursFrom(opened, usual);
  expect(setTimes(hours)).toEqual(sent);
  expect(finishIsTooEarly(hours)).toBe(early);
});
