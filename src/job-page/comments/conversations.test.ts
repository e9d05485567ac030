import type { JobComment } from "@/records/comments";
import type { Entity, EntityDetail } from "@/records/entities";
import {
  aboutOf,
  conversationFacts,
  conversationPill,
  conversationsOf,
  conversationWith,
  linesOf,
  waitsForUs,
} from "./conversations";

const NOON = new Date(2025, 2, 6, 12).getTime();

const comment = (_id: string, threadId: string, minute: number, more: Partial<JobComment> = {}): JobComment => ({
  _id,
  threadId,
  at: NOON + minute * 60_000,
  body: _id,
  authorName: "Mei",
  authorKind: "user",
  mine: false,
  visibility: "internal",
  targetKind: "project",
  targetId: "job",
  ...more,
});
const one = (comments: JobComment[]) => {
  const [thread] = conversationsOf(comments);
  if (!thread) throw new Error("No conversation");
  return thread;
};

test("comments are sorted into conversations, the latest first", () => {
  const threads = conversationsOf([
    comment("a2", "a", 5),
    comment("b", "b", 1),
    comment("a", "a", 2),
    comment("c", "c", 9),
    comment("b2", "b", 7),
  ]);
  expect(threads.map(({ comments }) => comments.map(({ _id }) => _id))).toEqual([["c"], ["b", "b2"], ["a", "a2"]]);
});

test("a conversation without its first comment is spoken for by the earliest", () => {
  const left = [comment("x", "gone", 3), comment("y", "gone", 2, { visibility: "party", resolvedAt: NOON })];
  expect(one(left)).toMatchObject({ id: "gone", root: { _id: "y" }, shared: true, resolved: true });
});

test("a conversation is found again under the id of its next comment", () => {
  const threads = conversationsOf([comment("b", "b", 2), comment("c", "b", 3), comment("other", "other", 4)]);
  expect(conversationWith(threads, "a", "c")?.id).toBe("b");
  expect(conversationWith(threads, "other", "c")?.id).toBe("other");
  expect(conversationWith(threads, "a")).toBeUndefined();
});

const customer = { authorKind: "customer", authorName: "Amira" };
const party = { visibility: "party" } as const;

test.each([
  ["for the team alone", [comment("a", "a", 0)], undefined, false, "Mei · 12:00 pm · Fascia · Team only"],
  [
    "shared and answered once",
    [comment("a", "a", 0, party), comment("b", "a", 5, party)],
    "Shared",
    false,
    "Mei · 12:05 pm · Fascia · Customer can see · 1\u00a0reply",
  ],
  [
    "begun by the customer and answered twice",
    [comment("a", "a", 0, { ...party, ...customer }), comment("b", "a", 5), comment("c", "a", 6)],
    "Customer",
    false,
    "Amira (customer) · 12:06 pm · Fascia · Customer can see · 2\u00a0replies",
  ],
  [
    "with the customer's last word",
    [comment("a", "a", 0, party), comment("b", "a", 5, customer)],
    "Customer",
    true,
    undefined,
  ],
  ["resolved", [comment("a", "a", 0, { ...party, ...customer, resolvedAt: NOON })], "Resolved", false, undefined],
])("a conversation %s", (_what, comments, pill, waits, facts) => {
  const thread = one(comments);
  expect(conversationPill(thread)?.label).toBe(pill);
  expect(waitsForUs(thread)).toBe(waits);
  if (facts) expect(conversationFacts(thread, "Fascia", NOON)).toBe(facts);
});

const item = (name: string, line_order?: unknown, more: Partial<Entity> = {}): Entity => ({
  _id: name,
  name,
  kind: "item",
  attributes: { line_order },
  ...more,
});

test("the job's lines stand in its order, those without a place among the zeros", () => {
  const items = [
    item("third", "2"),
    item("none"),
    item("gone", 1, { status: "archived" }),
    item("zero", 0),
    item("words", "last"),
    item("first", -1),
    item("job", 1, { kind: "project" }),
  ];
  const lines = linesOf({ items } as EntityDetail);
  expect(lines.map(({ name }) => name)).toEqual(["first", "none", "zero", "words", "third"]);
  expect(linesOf(null)).toEqual([]);

  const about = (targetId: string) => aboutOf({ targetKind: "item", targetId }, lines, { gone: "Old banner" });
  expect(["zero", "gone", "nobody"].map(about)).toEqual(["zero", "Old banner", "A line no longer on this job"]);
});
