import type { ArtworkSuggestion } from "@/records/incoming-artwork";
import { downloadResult, matchResult, takenResult } from "./result-words";
import { entryChoices, entryWords, matchingWords } from "./suggestion-words";

const now = new Date(2025, 5, 20, 12).getTime();
const file: ArtworkSuggestion = { key: "f", kind: "file", name: "logo.pdf", canUse: true };
const onFascia = { itemId: "line", itemLabel: "01 · Fascia" };
const link: ArtworkSuggestion = { key: "l", kind: "link", name: "Logos", canUse: true };

test.each<[string, Partial<ArtworkSuggestion>, boolean, string, string | undefined]>([
  ["a file that looks like no line", {}, false, "No line matches its name", undefined],
  [
    "one with a line",
    { ...onFascia, why: "code" },
    false,
    "Looks like 01 · Fascia: its code is in the name",
    "Use on 01 · Fascia",
  ],
  ["one on its line's own tab", onFascia, true, "Looks like this line", "Use on 01 · Fascia"],
  [
    "a newer version",
    { ...onFascia, replaces: { version: 2 } },
    true,
    "Newer artwork (v2 → v3)",
    "Use as v3 on 01 · Fascia",
  ],
  [
    "one whose old file has a date",
    { ...onFascia, replaces: { version: 1, name: "old.pdf", addedAt: now - 86_400_000 } },
    false,
    "Newer artwork for 01 · Fascia (v1 → v2), old.pdf added Yesterday",
    "Use as v2 on 01 · Fascia",
  ],
  ["a zip", { kind: "zip" }, false, "A zip: open it to offer each file for its line", "Open the zip"],
  ["a folder", { ...link, folder: true }, false, "A Dropbox folder", "Download and attach to job"],
  ["a link that can't be used", { ...link, canUse: false }, false, "No line matches its name", undefined],
])("%s says what it is and what can be done", (_what, entry, onItsLine, reason, use) => {
  const whole = { ...file, ...entry };
  expect(entryWords(whole, onItsLine, now).reason).toBe(reason);
  expect(entryChoices(whole, false).find(({ key }) => key === "use")?.label).toBe(use);
});

test.each<[ArtworkSuggestion[], string | undefined]>([
  [[{ ...file, ...onFascia, sure: true }, file], "Put 1 matching on their lines"],
  [[{ ...file, ...onFascia }, link], "Download the links and match"],
  [[{ ...link, service: "wetransfer" }, file], undefined],
])("what clearly matches is offered, and WeTransfer alone is left to the user", (entries, words) => {
  expect(matchingWords(entries)).toBe(words);
});

const used = (name: string, newVersion = false) => ({ name, newVersion });

test.each([
  [takenResult({}), "Done", "Nothing changed."],
  [takenResult({ used: [used("a", true), used("b", true)] }), "Done", "2 files added as a newer version."],
  [takenResult({ broughtIn: 1 }), "Done", "1 file brought in. Each is offered for its line."],
  [
    takenResult({ used: [used("a.pdf")], failed: [{ name: "b.pdf", why: "It is empty." }] }),
    "Mostly done",
    "a.pdf added to the line.\n\nb.pdf: It is empty.",
  ],
  [takenResult({ failed: [{ name: "b", why: "Gone." }] }), "That didn't go on", "b: Gone."],
  [
    matchResult({ placed: [], left: 3 }),
    "Nothing clearly matched",
    "No file's name points at just one line.\n\n3 more wait under Artwork that came in.",
  ],
  [
    matchResult({ placed: [{ name: "a", itemCode: "02", itemName: "Banner" }, { name: "b" }], left: 1 }),
    "Put 2 files on their lines",
    "a → 02 Banner\nb → its line\n\n1 more waits under Artwork that came in.",
  ],
  [
    downloadResult({ name: "L.zip", zip: true, opened: 1 }),
    "Attached to the job",
    "L.zip is in the job's files, and its 1 file is offered for their lines.",
  ],
])("%j", (told, title, message) => {
  expect(told).toEqual({ title, message });
});
