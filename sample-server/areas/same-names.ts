/*
 * Finds the other records that repeat a text which has just been changed on one of them, and gives
 * them the new one too. Both answers go through the same lookup, which picks by place how repeats
 * are found and returns their names together with a function that changes them. Finding only
 * counts and shows examples; changing looks the repeats up afresh and then calls that function
 * within a recorded change. The record named by exceptId is left out in both.
 */
import type { EntityKind } from "../../src/records/entities";
import type { SameNames, SameNamesPlace } from "../../src/records/same-names";
import type { ArgsOf } from "../../src/server-calls/all-calls";
import type { sameNamesCalls } from "../../src/server-calls/same-names";
import type { Answers } from "../engine/answers";
import { Refusal } from "../engine/refusal";
import { fold } from "../engine/search";
import type { Visit, Writer } from "../engine/store";
import type { StoredEntity } from "./entities/rows";
import { entities } from "./entities/tables";
import { supplierItems } from "./material-types/tables";
import { refuseUnlessEditsJobs } from "./orgs/roles";

/** The others that repeat a text, and how they are given another one. */
interface Repeats extends Pick<SameNames, "noun" | "nouns"> {
  /**
   * For showing and counting; how many there are is also what the answers report as the count.
   */
  names: string[];
  /**
   * Holds on to the records found at lookup, so it changes just those that were counted. Not every
   * place uses the id.
   */
  change: (records: Writer, to: { id?: string; name: string }) => void;
}

type Asked = ArgsOf<"sameNames:find">;

const MOST_EXAMPLES = 3;

/** Names that several records repeat as a text. */
export const sameNamesAnswers: Answers<typeof sameNamesCalls> = {
  "sameNames:find": (args, visit) => {
    // The count is of all repeats, while the examples stop at three: with five repeats it answers
    // 5 and three names.
    const { names, noun, nouns } = repeatsOf(args, visit);
    return { count: names.length, examples: names.slice(0, MOST_EXAMPLES).map((name) => ({ name })), noun, nouns };
  },

  "sameNames:change": ({ toId, toName, ...args }, visit) => {
    refuseUnlessEditsJobs(visit);
    // A record that is pointed at wins over a typed name, so the text follows what that record is
    // called now.
    const name = toId ? visit.get(entities, toId).name : toName;
    const { names, change } = repeatsOf(args, visit);
    const summary = `Changed “${args.text.trim()}” to “${name}” on ${names.length} more`;
    // Only for a field is exceptId the id of an entity; for supplier items it is an item's, so the
    // change then names no entity.
    visit.change({ summary, ...(args.place === "field" && { entityId: args.exceptId }) }, (records) =>
      change(records, { id: toId, name }),
    );
    return { changed: names.length, name };
  },
};

const PLACES: Record<SameNamesPlace["place"], (asked: Asked, visit: Visit) => Repeats> = {
  field: inField,
  supplierItems: onSupplierItems,
};

const repeatsOf = (asked: Asked, visit: Visit): Repeats => PLACES[asked.place](asked, visit);

/**
 * Spaces around either text don't count, but capitals do: “ Acme ” repeats “Acme”, “acme” doesn't.
 * A value that is no string never matches.
 */
const isText = (value: unknown, words: string) => typeof value === "string" && value.trim() === words.trim();

const NOUNS: Record<EntityKind, [one: string, many: string]> = {
  project: ["job", "jobs"],
  item: ["line", "lines"],
  company: ["company", "companies"],
  person: ["person", "people"],
  venue: ["venue", "venues"],
  zone: ["zone", "zones"],
  group: ["group", "groups"],
};

/** The live records of the same kind that hold the text in the same attribute. */
function inField({ exceptId, key, text }: Asked, visit: Visit): Repeats {
  // The request may come without a key, since supplier items need none.
  if (!key) throw new Refusal(422, "Say which field it is.");
  const { kind } = visit.get(entities, exceptId);
  const isRepeat = ({ _id, status, attributes }: StoredEntity) =>
    _id !== exceptId && status !== "archived" && isText(attributes?.[key], text);
  const others = visit.list(entities, { kind }).filter(isRepeat);
  const [noun, nouns] = NOUNS[kind];
  return {
    names: others.map(({ name }) => name),
    noun,
    nouns,
    change({ get, patch }, { id, name }) {
      // With an id, the field gets a companion: for the key “venue” both “venue” and “venue_id”
      // are written.
      const changes = { [key]: name, ...(id && { [`${key}_id`]: id }) };
      for (const { _id } of others) {
        // The attributes are read again through the writer and spread first, because the patch
        // hands over the whole object and the other fields must stay in it.
        const { attributes } = get(entities, _id);
        patch(entities, _id, { attributes: { ...attributes, ...changes }, changedAt: visit.now });
      }
    },
  };
}

/** What is bought from somebody who is no company on file. The new name may be one. */
function onSupplierItems({ exceptId, text }: Asked, visit: Visit): Repeats {
  // Items already linked to a company are passed over, even where they still hold the same name as
  // text.
  const others = visit
    .list(supplierItems)
    .filter((item) => item._id !== exceptId && !item.archived && !item.supplierId && isText(item.supplierName, text));
  return {
    names: others.map(({ description }) => description),
    noun: "supplier item",
    nouns: "supplier items",
    change({ list, patch }, { name }) {
      // Compares folded names, so a company can be found although the name is not written in quite
      // the same way.
      const company = list(entities, { kind: "company" }).find((one) => fold(one.name) === fold(name));
      // An item holds either a name or a link: a company found clears the name and sets the id,
      // and none found does the reverse.
      for (const { _id } of others)
        patch(supplierItems, _id, { supplierName: company ? undefined : name, supplierId: company?._id });
    },
  };
}
