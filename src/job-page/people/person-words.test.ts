import { followOptions, followWords, personWords, pickedPerson, pickOptions } from "./person-words";

test("groups are picked before people, and each picked key says who it is", () => {
  const options = pickOptions({
    groups: [
      { groupId: "crew", name: "Crew", size: 1 },
      { groupId: "u:odd", name: "Odd", size: 3 },
    ],
    people: [{ userId: "dan", name: "Dan", roleName: "Installer" }],
  });
  expect(options.map(({ subtitle }) => subtitle)).toEqual(["Group · 1 person", "Group · 3 people", "Installer"]);
  expect(options.map(({ key }) => pickedPerson(key, "install"))).toEqual([
    { groupId: "crew", part: "install" },
    { groupId: "u:odd", part: "install" },
    { userId: "dan", part: "install" },
  ]);
});

test.each([
  [{ userId: "dan", part: "lead" }, "Lead"],
  [{ groupId: "crew", part: "install", size: 4 }, "Install · group of 4"],
  [{ groupId: "crew", part: "a new part" }, "On the job · group of 0"],
])("%j is on the job as %j", (person, words) => {
  expect(personWords({ _id: "1", name: "", ...person })).toBe(words);
});

test.each([
  [true, false, "You follow this job", "Follow it"],
  [false, true, "You've muted this job", "Mute it"],
  [undefined, true, "You're on this job", "As someone on it"],
  [undefined, false, "Follow this job", "Only when it's for me"],
])("following %j and on it %j reads %j, with %j marked", (following, onIt, title, marked) => {
  expect(followWords({ following, onIt }).title).toBe(title);
  const current = followOptions({ following, onIt }).filter((option) => option.current);
  expect(current.map(({ label }) => label)).toEqual([marked]);
});
