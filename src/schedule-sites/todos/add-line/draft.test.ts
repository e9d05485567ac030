/*
 * Checks the plain functions behind the add line: what a taken suggestion does to a draft, who it
 * is given to, what is sent and what stays behind. All of them return new drafts, so the shared
 * samples can be used again and again.
 */
import { type Draft, EMPTY_DRAFT, givenTo, leftAfter, peopleOf, toSend, withSuggestion } from "./draft";

/**
 * In "ring da" the characters from 5 to 7 are "da", the part a suggestion replaces. Accepting Dan
 * Li gives "ring Dan Li " with a space after it, ready for the next word.
 */
const typed: Draft = { ...EMPTY_DRAFT, text: "ring da" };
const suggestion = (name: object) =>
  ({ name: { id: "dan", insert: "Dan Li", label: "Dan Li", ...name }, from: 5, to: 7, score: 1 }) as Parameters<
    typeof withSuggestion
  >[1];
const dan = suggestion({ kind: "staff" });

// The third value is who is signed in. With "dan" there, Dan would be offered his own to-do, so no
// offer is expected.
test.each<[string, Draft, string, Draft["offer"]]>([
  ["somebody else", typed, "me", { userId: "dan", name: "Dan Li" }],
  ["the user", typed, "dan", undefined],
  ["somebody who has it already", { ...typed, people: ["me", "dan"] }, "me", undefined],
])("naming %s offers to give it to them, where that changes anything", (_who, draft, me, offer) => {
  expect(withSuggestion(draft, dan, me)).toEqual({ ...draft, text: "ring Dan Li ", ...(offer && { offer }) });
});

test("naming a job makes the to-do about it, unless it's about one already", () => {
  const shed = suggestion({ kind: "job", id: "shed", insert: "Shed", label: "Shed - sign", hint: "JP12 · Farm" });
  // Of the hint "JP12 · Farm" just the part before the dot goes into the job's name.
  expect(withSuggestion(typed, shed, "me").job).toEqual({ id: "shed", name: "JP12 Shed - sign" });
  // The last argument says that the job is fixed from outside, so naming another one changes the
  // text alone.
  expect(withSuggestion(typed, shed, "me", true).job).toBeUndefined();
  expect(withSuggestion({ ...typed, job: { id: "cafe", name: "Cafe" } }, shed, "me").job?.id).toBe("cafe");
});

test("it is given to somebody in the user's own place, or beside the others", () => {
  // An empty list stands for the user, so Ann takes that place; in the next case Bo is there too,
  // and she is added.
  expect(peopleOf(givenTo(typed, "ann", "me"), "me")).toEqual(["ann"]);
  expect(givenTo({ ...typed, people: ["me", "bo"] }, "ann", "me").people).toEqual(["me", "bo", "ann"]);
});

test("what was changed while a to-do was being added is left", () => {
  const added: Draft = { text: "Order tape", people: ["ann"], dueDay: "2025-03-06", job: { id: "shed", name: "Shed" } };
  expect(leftAfter(added, added)).toEqual(EMPTY_DRAFT);
  // Members still equal to what was added are cleared, and the new words stay.
  expect(leftAfter({ ...added, text: "Sweep" }, added)).toEqual({ ...EMPTY_DRAFT, text: "Sweep" });
  expect(toSend({ ...added, text: " Sweep " }, "me")).toEqual({
    text: "Sweep",
    people: ["ann"],
    channel: "phone",
    dueDay: "2025-03-06",
    jobId: "shed",
  });
});
