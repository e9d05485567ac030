import type { EntityKind } from "../../src/records/entities";
import type { ArgsOf } from "../../src/server-calls/all-calls";
import type { sameNamesCalls } from "../../src/server-calls/same-names";
import type { Answers } from "../engine/answers";
import { Refusal } from "../engine/refusal";
import type { Visit } from "../engine/store";
import type { StoredEntity } from "./entities/rows";
import { entities } from "./entities/tables";
import { refuseUnlessOffice } from "./orgs/roles";

const NOUNS: Record<EntityKind, [one: string, many: string]> = {
  project: ["job", "jobs"],
  item: ["line", "lines"],
  company: ["company", "companies"],
  person: ["person", "people"],
  venue: ["venue", "venues"],
  zone: ["zone", "zones"],
  group: ["group", "groups"],
};

const MOST_EXAMPLES = 3;

/** Names that several records repeat as a text. */
export const sameNamesAnswers: Answers<typeof sameNamesCalls> = {
  "sameNames:find": (args, visit) => {
    const others = othersWith(args, visit);
    const [noun, nouns] = NOUNS[visit.get(entities, args.exceptId).kind];
    const examples = others.slice(0, MOST_EXAMPLES).map(({ name }) => ({ name }));
    return { count: others.length, examples, noun, nouns };
  },

  "sameNames:change": ({ toId, toName, ...args }, visit) => {
    refuseUnlessOffice(visit);
    const { key = "", exceptId } = args;
    const name = toId ? visit.get(entities, toId).name : toName;
    const others = othersWith(args, visit);
    const changes = { [key]: name, ...(toId && { [`${key}_id`]: toId }) };
    const summary = `Changed “${args.text.trim()}” to “${name}” on ${others.length} more`;
    visit.change({ entityId: exceptId, summary }, ({ get, patch }) => {
      for (const { _id } of others) {
        const { attributes } = get(entities, _id);
        patch(entities, _id, { attributes: { ...attributes, ...changes }, changedAt: visit.now });
      }
    });
    return { changed: others.length, name };
  },
};

/** The other live records of the same kind that hold the text in the same attribute. */
function othersWith({ place, exceptId, key, text }: ArgsOf<"sameNames:find">, visit: Visit): StoredEntity[] {
  if (place !== "field" || !key) throw new Refusal(501, "The sample business looks for names in fields only.");
  const words = text.trim();
  return visit
    .list(entities, { kind: visit.get(entities, exceptId).kind })
    .filter(
      ({ _id, status, attributes }) => _id !== exceptId && status !== "archived" && isText(attributes?.[key], words),
    );
}

const isText = (value: unknown, words: string) => typeof value === "string" && value.trim() === words;
