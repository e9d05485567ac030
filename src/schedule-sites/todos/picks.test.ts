import { dueOptions, peopleOptions, withOrWithout } from "./picks";

test.each([
  [["me"], "ann", ["me", "ann"]],
  [["me", "ann"], "me", ["ann"]],
  [["ann"], "ann", ["me"]],
  [["me"], "me", ["me"]],
])("of %j, a tap on %s leaves %j", (userIds, userId, left) => {
  expect(withOrWithout(userIds, userId, "me")).toEqual(left);
});

test("the signed-in user comes first, the others by name", () => {
  const team = [
    { userId: "zoe", name: "Zoe" },
    { userId: "ann", name: "Ann" },
    { userId: "me", name: "Mia", me: true },
  ];
  expect(peopleOptions(team, ["ann"]).map(({ label, current }) => [label, current])).toEqual([
    ["Mia (me)", false],
    ["Ann", true],
    ["Zoe", false],
  ]);
});

test.each([
  ["a Sunday", new Date(2025, 2, 9), "2025-03-10", ["Tomorrow", "Next Monday"], "10 Mar"],
  ["a Monday", new Date(2025, 2, 10), "2025-03-10", ["Today"], "17 Mar"],
  ["a Friday", new Date(2025, 2, 7), undefined, ["No date"], "10 Mar"],
])("on %s, next Monday is the first one after today", (_day, now, current, ticked, monday) => {
  const options = dueOptions(current, now.getTime());
  expect(options.filter((option) => option.current).map(({ label }) => label)).toEqual(ticked);
  expect(options.find(({ label }) => label === "Next Monday")?.subtitle).toBe(monday);
});
