import type { Todo } from "@/records/todos";
import { canUntidy, metaPieces, peopleWords, whenDue } from "./todo-words";

const now = new Date(2025, 2, 5, 15).getTime();

test.each([
  ["", undefined, ""],
  ["2025-03-05", "09:00", "Today 9am"],
  ["2025-03-05", "00:05", "Today 12:05am"],
  ["2025-03-05", "12:00", "Today 12pm"],
  ["2025-03-06", "14:30", "Tomorrow 2:30pm"],
  ["2025-03-04", undefined, "Yesterday"],
  ["2025-03-07", undefined, "Fri 7 Mar"],
])("due on “%s” at %s reads “%s”", (day, time, words) => {
  expect(whenDue(day, time, now)).toBe(words);
});

test.each([
  [[], "Me"],
  [["me"], "Me"],
  [["gone"], "Someone"],
  [["ann", "bo"], "Ann and Bo"],
  [["ann", "me", "bo"], "Ann +2"],
])("a to-do for %j is for “%s”", (userIds, words) => {
  const team = [
    { userId: "ann", name: "Ann Lee" },
    { userId: "bo", name: "Bo" },
  ];
  expect(peopleWords(userIds, team, "me")).toBe(words);
});

const todo: Todo = {
  id: "1",
  text: "Ring Bo",
  typed: "ring bo",
  tidiedAt: now,
  madeByUserId: "me",
  madeAt: now,
  done: false,
  dueDay: "2025-03-05",
  when: "today",
  mine: true,
  people: [{ userId: "me", name: "Mia Fox" }],
  job: { id: "j", code: "JP12", name: "Shed" },
};

test.each<[string, Partial<Todo>, string[]]>([
  ["the user's own", {}, ["Today", "JP12 Shed"]],
  [
    "a shared one",
    { people: [{ userId: "me" }, { userId: "bo", name: "Bo Li" }, { userId: "x" }] },
    ["Today", "JP12 Shed", "Me, Bo, Someone"],
  ],
  ["one that is done", { done: true, doneBy: "Ann", job: undefined }, ["Done by Ann"]],
])("under %s stands when, what about and for whom", (_what, members, words) => {
  expect(metaPieces({ ...todo, ...members }, { showJob: true, me: "me", now })).toEqual(words);
});

const HALF_AN_HOUR = 1_800_000;

test.each<[boolean, string, Partial<Todo>, string | undefined, number]>([
  [true, "half an hour later", {}, "me", HALF_AN_HOUR],
  [false, "after that", {}, "me", HALF_AN_HOUR + 1],
  [false, "by somebody else", {}, "ann", 0],
  [false, "before the user is known", { madeByUserId: "" }, undefined, 0],
  [false, "once it's done", { done: true }, "me", 0],
  [false, "when nothing was tidied", { typed: undefined }, "me", 0],
])("tidied words can be taken back: %s, %s", (can, _when, members, me, later) => {
  expect(canUntidy({ ...todo, ...members }, me, now + later)).toBe(can);
});
