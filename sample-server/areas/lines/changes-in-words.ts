/*
 * Turns typed requests into planned changes with a few patterns, and carries out the ones that are
 * sent back. Planning only reads: plan chooses by the verb, and the helpers find the lines, sides
 * and material in the rest of the words. Applying doesn't read the text again but works from the
 * kind, lineId, name and attributes of each change, all in one entry of the history. Lines can
 * disappear between the two calls, so each is looked up again and reported as failed if it is
 * gone.
 */
import type { EntityAttributes } from "../../../src/records/entities";
import type { PlannedChange } from "../../../src/records/line-plans";
import { isCancelled, lineCode, SIDED_WORDS, type Sided } from "../../../src/records/lines";
import { attributesOf, NO_MATERIAL } from "../../../src/records/material-picks";
import type { linesCalls } from "../../../src/server-calls/lines";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import { matches } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { followLine } from "../routes/line-material";
import { addLine, place, removeLine } from "./adding";
import { getLine, linesOf, type StoredLine, setOnLine } from "./job-lines";
import { linesOnPage } from "./order";

/** A change with what it would set; the app sends it back as it came. */
interface Planned extends PlannedChange {
  /**
   * Decides what carryOut reads: "remove" needs the lineId, "change" the lineId and attributes,
   * "add" the name and attributes.
   */
  kind: "add" | "change" | "remove";
  /**
   * An "add" without a name is passed over by carryOut.
   */
  name?: string;
  attributes?: EntityAttributes;
}

/** Requests like "make the banners double sided", "take off the TBC lines" and "add 4 A1 foamboard signs". */
export const requestCalls = {
  "lines:planChanges": ({ jobId, text }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines");
    const lines = linesOnPage(jobId, visit).filter((line) => !isCancelled(line));
    // A full stop ends a request only when a space follows, so "1.5 m" stays whole. "Take off the
    // TBC lines. Add 4 signs." gives two requests, and the last full stop is cut off.
    const changes = text.split(/[\n;]|\.\s/).flatMap((request) => plan(request.trim().replace(/\.$/, ""), lines));
    return {
      changes,
      summary: changes.length === 1 ? "There is one change in that." : `There are ${changes.length} changes in that.`,
      question: changes.length ? undefined : "Which lines do you mean, and what should be different?",
    };
  },

  "lines:applyChanges": ({ jobId, changes }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines");
    const summary = `Changed lines as asked: ${changes.map(({ words }) => words).join(", ")}`;
    return visit.change({ entityId: jobId, summary }, (records) => ({
      failed: (changes as Planned[]).flatMap((change) => {
        // Listed anew for each change, because an earlier one in the same request may have removed
        // the line. An "add" has no lineId and passes.
        const isGone = change.lineId && !linesOf(jobId, records).some(({ _id }) => _id === change.lineId);
        if (isGone) return [{ words: change.words, problem: "It isn't on the job any more." }];
        carryOut(records, visit, jobId, change);
        return [];
      }),
    }));
  },
} satisfies Partial<Answers<typeof linesCalls>>;

function carryOut(records: Writer, visit: Visit, jobId: string, { kind, lineId, name, attributes }: Planned): void {
  if (kind === "remove") removeLine(records, lineId ?? "");
  else if (kind === "change") {
    // Read before the new attributes are set, as followLine is handed the line from before the
    // change.
    const before = getLine(records, lineId ?? "");
    setOnLine(records, visit.now, before._id, attributes ?? {});
    followLine(records, visit, before);
  } else if (name) {
    addLine(records, visit, jobId, { name, attributes });
    place(records, visit, jobId);
  }
}

function plan(request: string, lines: StoredLine[]): Planned[] {
  // A request that doesn't start with one of these verbs leaves verb empty and plans nothing.
  const [, verb = "", rest = ""] = /^(add|take off|remove|make|change)\s+(.+)$/i.exec(request) ?? [];
  switch (verb.toLowerCase()) {
    case "":
      return [];
    case "add":
      return [toAdd(rest)];
    case "take off":
    case "remove":
      return linesCalled(rest, lines).map(({ _id, name }) => ({
        words: `Take ${name} off`,
        kind: "remove",
        lineId: _id,
      }));
    // "make" and "change" end up here.
    default:
      return toChange(rest, lines);
  }
}

/** "4 A1 foamboard signs, double sided". */
function toAdd(words: string): Planned {
  // "4 A1 foamboard signs, double sided" gives the count "4", the name "A1 foamboard signs" and
  // the details "double sided". Without a number the quantity is 1.
  const [, count, what = ""] = /^(\d+)?\s*(.+)$/.exec(words) ?? [];
  const [name = "", ...details] = what.split(",").map((piece) => piece.trim());
  const { sided, others } = readSides(details.join(", "));
  return {
    words: `Add ${words}`,
    kind: "add",
    name: name.charAt(0).toUpperCase() + name.slice(1),
    attributes: { quantity: Number(count ?? 1), sided, specification: others || undefined },
  };
}

/** "the A1 lines double sided foamboard": which lines, and then their sides and what they are made of. */
function toChange(words: string, lines: StoredLine[]): Planned[] {
  // The first part is lazy and stops at the first "single", "double" or "not" that fits: "the A1
  // lines double sided foamboard" splits into "the A1" and "double sided foamboard".
  const [, which = "", become = ""] = /^(.+?)(?:\s+lines?)?\s+((?:single|double|not)\b.*)$/i.exec(words) ?? [];
  const { sided, others: material } = readSides(become);
  // Sides have to be named: a material alone changes nothing. A request that the pattern doesn't
  // fit has an empty become and ends here too.
  if (!sided) return [];
  // The typed material is laid over what attributesOf(NO_MATERIAL) sets, so it must come after
  // that spread. Where no material is typed, the line keeps its own.
  return linesCalled(which, lines).map(({ _id, name }) => ({
    words: `${name}: ${joined([SIDED_WORDS[sided].toLowerCase(), material], ", ")}`,
    kind: "change",
    lineId: _id,
    attributes: { sided, ...(material && { ...attributesOf(NO_MATERIAL), material }) },
  }));
}

function readSides(typed: string): { sided?: Sided; others: string } {
  const words = typed.replace(/-sided/gi, " sided");
  const sided = Object.keys(SIDED_WORDS).find((key) =>
    words.toLowerCase().includes(SIDED_WORDS[key as Sided].toLowerCase()),
  );
  // The words serve as a pattern here, so entries in SIDED_WORDS must not hold characters with a
  // special meaning in one.
  const others = sided ? words.replace(new RegExp(SIDED_WORDS[sided as Sided], "i"), "") : words;
  // Taking the sides out can leave commas and spaces at the ends, which would otherwise become
  // part of the material or specification.
  return { sided: sided as Sided | undefined, others: others.replace(/^[\s,]+|[\s,]+$/g, "") };
}

/** "the A1 lines" are those that are called "A1" something, or else those that say "A1" anywhere. */
function linesCalled(words: string, lines: StoredLine[]): StoredLine[] {
  // "the A1 lines" becomes "A1" and "the banners" becomes "banner", so that a plural also finds a
  // name in the singular.
  const said = words
    .replace(/\b(the|all|every|lines?)\b/gi, "")
    .replace(/s\b/g, "")
    .trim();
  const called = lines.filter(({ name }) => matches(said, name));
  if (called.length) return called;
  // Reached only when no name fits, so a mention in a specification doesn't add lines to those
  // found by name.
  return lines.filter(({ attributes = {} }) =>
    matches(said, lineCode(attributes), attributes.specification, attributes.material),
  );
}
