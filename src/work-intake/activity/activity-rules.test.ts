import type { TimelineEntry } from "@/records/activity";
import { dayRows, turnedOver, withoutDoubles } from "./day-rows";
import { entryWords, groupWords, targetOf } from "./entry-words";
import { collapseSimilar } from "./like-entries";

const MINUTE = 60_000;
const NOON = new Date("2025-03-06T12:00").getTime();
const ANN = { _id: "ann", name: "Ann" };
const SHOP = { _id: "shop", code: "JP7", name: "Shop" };
const BAR = { _id: "bar", code: "JP8", name: "Bar" };

/** Done so many minutes before noon. */
const done = (ago: number, summary: string, members: Partial<TimelineEntry> = {}): TimelineEntry => ({
  _id: `${summary} ${ago}`,
  at: NOON - ago * MINUTE,
  kind: "edited",
  who: ANN,
  summary,
  ...members,
});
const tick = (ago: number, job = SHOP) => done(ago, "Ticked Cut", { kind: "steps", job });
const inGroups = (entries: TimelineEntry[]) =>
  collapseSimilar(entries).map((group) => group.entries.map(({ at }) => (NOON - at) / MINUTE));

test.each([
  ["an hour from one to the next, and no more", [tick(0), tick(60), tick(120), tick(181)], [[0, 60, 120], [181]]],
  ["others in between don't break a group", [tick(0), done(5, "Changed it"), tick(10)], [[0, 10], [5]]],
  ["steps of another job stand apart", [tick(0), tick(1, BAR), tick(2)], [[0, 2], [1]]],
  ["other things are alike on several jobs", [done(0, "Moved a", { job: SHOP }), done(1, "moved b")], [[0, 1]]],
  ["what begins with another word isn't", [done(0, "Moved it"), done(1, "Changed it")], [[0], [1]]],
  [
    "nor what is about another kind of record",
    [done(0, "Moved a", { record: { _id: "a", kind: "item" } }), done(1, "Moved b")],
    [[0], [1]],
  ],
  ["nor what somebody else did", [done(0, "Moved it"), done(1, "Moved it", { who: undefined })], [[0], [1]]],
])("%s", (_rule, entries, groups) => expect(inGroups(entries)).toEqual(groups));

const AUTOMATIC = { _id: "system", name: "Zovri", kind: "system" };
const fascia = { _id: "fascia", kind: "item", name: "Fascia" };

test.each<[Partial<TimelineEntry>, Partial<ReturnType<typeof entryWords>>]>([
  [
    { summary: "Added 3 lines", job: SHOP },
    { title: "Ann added 3 lines", subtitle: "JP7 Shop", time: "12:00 pm" },
  ],
  [
    { summary: "Settings were changed", who: undefined },
    { title: "Someone Settings were changed", subtitle: "" },
  ],
  [
    { record: fascia, job: SHOP },
    { subtitle: "Fascia → JP7 Shop", meta: undefined },
  ],
  [{ record: { _id: "velo", kind: "company" } }, { subtitle: "Company Untitled" }],
  [{ record: { ...fascia, kind: "project" }, thread: { _id: "t", subject: "Colours" } }, { subtitle: "Colours" }],
  [{ who: AUTOMATIC }, { meta: "Automatic" }],
  [{ who: AUTOMATIC, askedBy: { name: "Tom" } }, { meta: "For Tom, who asked the assistant" }],
  [{ who: AUTOMATIC, because: { email: "a@b.example" } }, { meta: "Automatic, after an email from a@b.example" }],
  [
    { who: AUTOMATIC, because: { name: "Amira", email: "a@b.example" } },
    { meta: "Automatic, after an email from Amira (a@b.example)" },
  ],
])("%j reads %j", (members, words) => expect(entryWords(done(0, "Moved it", members))).toMatchObject(words));

test.each<[Partial<TimelineEntry>, unknown]>([
  [
    { record: { ...fascia, href: "/app/items/fascia" }, job: SHOP },
    { pathname: "/jobs/line", params: { id: "fascia" } },
  ],
  [
    { record: { ...fascia, href: "/app/elsewhere" }, job: SHOP },
    { pathname: "/jobs/[id]", params: { id: "shop" } },
  ],
  [{ because: { threadId: "t", email: "a@b.example" } }, { pathname: "/inbox/[id]", params: { id: "t" } }],
  [{ record: fascia }, undefined],
])("%j opens %j", (members, target) => expect(targetOf(done(0, "Moved it", members))).toEqual(target));

test.each<[TimelineEntry[], object]>([
  [
    [tick(0), tick(45)],
    {
      title: "Ann ticked Cut, and 1 more like this",
      subtitle: "2 step changes on JP7 Shop",
      time: "11:15 am–12:00 pm",
    },
  ],
  [
    [tick(0), done(0, "Unticked Cut", { kind: "steps", job: SHOP })],
    { title: "Ann ticked Cut, and 1 more", time: "12:00 pm" },
  ],
  [[done(0, "Moved a", { job: SHOP }), done(1, "Moved b", { job: BAR })], { subtitle: "2 edits across 2 jobs" }],
  [[done(0, "Moved a", { kind: "new" }), done(1, "Moved b", { kind: "new", job: BAR })], { subtitle: "2 changes" }],
])("several read as one line (%#)", (entries, words) =>
  expect(groupWords({ key: "group", entries })).toMatchObject(words),
);

describe("the list", () => {
  const day = 24 * 60;
  const yesterday = [done(day, "Moved it"), done(day + 1, "Moved it again")];

  test("keeps days apart, and shows nothing twice where two pages meet", () => {
    const entries = withoutDoubles([
      done(0, "Moved it"),
      ...yesterday,
      ...yesterday,
      done(3 * day, "Moved it"),
      done(80 * day, "Moved it"),
    ]);
    const rows = dayRows(entries, new Set(), NOON);
    expect(rows.flatMap((row) => ("day" in row ? row.day : "group" in row ? row.group.entries.length : 1))).toEqual([
      ...["Today", 1, "Yesterday", 2],
      ...["Monday 3 March", 1, "Monday 16 December 2024", 1],
    ]);
  });

  test("an open group stays open when something new joins it, and closes with one tap", () => {
    const [group] = collapseSimilar(yesterday);
    const open = group ? turnedOver(group, new Set()) : new Set<string>();
    const joined = [done(day - 1, "Moved it once more"), ...yesterday];
    expect(dayRows(joined, open, NOON)).toHaveLength(2 + joined.length);
    const [now] = collapseSimilar(joined);
    expect(now && [...turnedOver(now, open)]).toEqual([]);
  });
});
