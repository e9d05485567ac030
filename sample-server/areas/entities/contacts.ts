/*
 * Answers the calls that find, list and add companies and people. Records are kept in entities,
 * while links say who works where and which jobs a person belongs to. The searches start from
 * live, which leaves out archived records, narrow them with isMatch and shape them with hitOf; the
 * table checks the role, can list archived records and uses rowOf. Adding a contact can first look
 * for the same one through existing, then writes the record and its link in a single change.
 */
import type { ContactRow, EntityHit } from "../../../src/records/contacts";
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { fitOf, fold, isNear, matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { mayOpen } from "../orgs/roles";
import { textOf } from "./jobs";
import type { StoredEntity } from "./rows";
import { entities, links } from "./tables";

/** Companies and people: finding, listing and adding them. */
export const contactCalls = {
  "entities:find": ({ text, kind, limit }, visit) => {
    const all = live(visit, kind);
    const exact = all
      .filter((entity) => isMatch(text, entity, visit))
      .sort(bestFirst(text))
      .map((entity) => hitOf(entity, visit));
    // Names that are merely near are kept apart from the matches and marked as "close". They come
    // last and fill what the limit leaves: with a limit of 8 and 6 matches, at most 2 are shown.
    const close = all
      .filter((entity) => !isMatch(text, entity, visit) && isNear(text, entity.name))
      .map((entity) => ({ ...hitOf(entity, visit), matchedBy: "close" }));
    return [...exact, ...close].slice(0, limit);
  },

  "entities:search": ({ text, kind, limit, recent }, visit) =>
    live(visit, kind)
      .filter((entity) => isMatch(text, entity, visit))
      .sort(recent ? (a, b) => lastUsed(b, visit) - lastUsed(a, visit) : bestFirst(text))
      .slice(0, limit)
      .map((entity) => hitOf(entity, visit)),

  "entities:recentCompanies": ({ limit }, visit) =>
    live(visit, "company")
      .sort((a, b) => lastUsed(b, visit) - lastUsed(a, visit))
      .slice(0, limit)
      .map((company) => hitOf(company, visit)),

  "entities:peopleAt": ({ companyId }, visit) =>
    visit
      .list(links, { toId: companyId, kind: "works_at" })
      .flatMap(({ fromId }) => visit.see(entities, fromId) ?? [])
      .filter(({ status }) => status !== "archived")
      .map((person) => hitOf(person, visit)),

  "entities:findExisting": (asked, visit) => existing(asked, visit),

  "entities:create": ({ parentId, onlyIfNew, userEdit: _userEdit, ...contact }, visit) => {
    const { kind, name } = contact;
    // A name of nothing but spaces is refused too.
    if (!name.trim()) throw new Refusal(422, "It needs a name.");
    // Without onlyIfNew no comparison is made, and a second contact of the same name can be added.
    // With it, a match gives back the id on file and nothing is written.
    const match = onlyIfNew ? existing(contact, visit) : null;
    if (match) return match.id;
    return visit.change({ summary: `Added ${name}`, kind: "created" }, ({ add, get, newId }) => {
      // parentId and userEdit were taken out of contact above, so neither is stored on the record;
      // the company is kept as a works_at link instead.
      const { _id } = add(entities, { ...contact, _id: newId(kind), changedAt: visit.now });
      if (parentId) add(links, { kind: "works_at", fromId: _id, toId: get(entities, parentId)._id });
      return _id;
    });
  },

  "entities:table": ({ kind, search, role, includeArchived, dir, limit }, visit) => {
    // Every kind other than "company" is held to the right to open people.
    if (!mayOpen(visit.role, kind === "company" ? "companies" : "people"))
      throw new Refusal(403, "Your role doesn't open these contacts.");
    // includeArchived swaps the lists rather than widening one: archived records alone when it is
    // set, all others when it isn't.
    const found = visit
      .list(entities, { kind })
      .filter(({ status }) => (status === "archived") === Boolean(includeArchived))
      .filter(({ tags }) => !role || tags?.includes(role))
      .filter((entity) => !search || isMatch(search, entity, visit))
      .sort(search ? bestFirst(search) : byName);
    // Turns round the array that filter made, not the stored list. With a search, this puts the
    // best fit last.
    if (dir === "desc") found.reverse();
    // The total is counted before the limit cuts the rows, so it can be greater than their number.
    return { total: found.length, rows: found.slice(0, limit).map((contact) => rowOf(contact, visit)) };
  },
} satisfies Partial<Answers<typeof entitiesCalls>>;

const byName = (a: StoredEntity, b: StoredEntity) => a.name.localeCompare(b.name, "en-AU");

/**
 * A lower score from fitOf comes first, and equal scores fall back to the order of names.
 */
const bestFirst = (search: string) => (a: StoredEntity, b: StoredEntity) =>
  fitOf(search, a.name) - fitOf(search, b.name) || byName(a, b);

const live = ({ list }: Visit, kind: string) =>
  list(entities, { kind: kind as StoredEntity["kind"] }).filter(({ status }) => status !== "archived");

function isMatch(text: string, entity: StoredEntity, visit: Visit): boolean {
  const { name, number, email, domain, phone = "", attributes = {} } = entity;
  const phones = [phone, textOf(attributes.mobile) ?? ""];
  // A number is found however it is spaced.
  const digits = phones.map((one) => one.replace(/\D/g, ""));
  // Three or more digits, spaces, brackets, plus signs or hyphens count as a number and are
  // stripped to digits, as the stored phones are: "5550 1499" is sought as "55501499". A shorter
  // text, or one with a letter, is sought as typed.
  const isNumber = /^[\d\s()+-]{3,}$/.test(text);
  const sought = isNumber ? text.replace(/\D/g, "") : text;
  return matches(sought, name, number, email, domain, companyOf(entity, visit)?.name, attributes.address, ...digits);
}

/**
 * Takes the first works_at link if a person has several. For anything but a person there is no
 * company.
 */
export function companyOf(person: StoredEntity, { list, see }: Visit): StoredEntity | undefined {
  const [job] = person.kind === "person" ? list(links, { fromId: person._id, kind: "works_at" }) : [];
  return job && see(entities, job.toId);
}

/**
 * The way to the jobs depends on the kind: a person has belongs_to links, a venue is named in the
 * job's venueId, and anything else is looked for as the parent of a project. Linked jobs that
 * visit.see doesn't give are left out.
 */
const jobsOf = ({ _id, kind }: StoredEntity, { list, see }: Visit): StoredEntity[] =>
  kind === "person"
    ? list(links, { fromId: _id, kind: "belongs_to" }).flatMap(({ toId }) => see(entities, toId) ?? [])
    : list(entities, kind === "venue" ? { venueId: _id } : { parentId: _id, kind: "project" });

/** When the business last had to do with a contact or a place. */
const lastUsed = (entity: StoredEntity, visit: Visit) =>
  jobsOf(entity, visit).reduce((last, { changedAt }) => Math.max(last, changedAt), 0);

/**
 * Role and mobile are loose attributes, so textOf drops them when they are blank or not text.
 */
function hitOf(entity: StoredEntity, visit: Visit): EntityHit {
  const { _id, kind, name, domain, email, phone, attributes = {} } = entity;
  return {
    _id,
    kind,
    name,
    domain,
    email,
    phone,
    role: textOf(attributes.role),
    mobile: textOf(attributes.mobile),
    company: companyOf(entity, visit)?.name,
  };
}

function rowOf(entity: StoredEntity, visit: Visit): ContactRow {
  const { _id, name, tags = [], phone, email, attributes = {} } = entity;
  const company = companyOf(entity, visit);
  return {
    _id,
    name,
    tags,
    phone,
    email,
    jobCount: jobsOf(entity, visit).length,
    attributes: { address: textOf(attributes.address), mobile: textOf(attributes.mobile) },
    company: company && { name: company.name },
  };
}

/**
 * Tries e-mail, then website, then name, each over all live records of the kind. An equal e-mail
 * on the last record therefore beats an equal name on the first, and how tells which of them
 * matched.
 */
function existing(
  { kind, name, email, domain }: { kind: string; name: string; email?: string; domain?: string },
  visit: Visit,
) {
  const all = live(visit, kind);
  // A value missing on either side is never the same, or two contacts without an e-mail would be
  // taken for one.
  const same = (one?: string, other?: string) => Boolean(one && other && fold(one) === fold(other));
  const by = (how: string, match?: StoredEntity) => match && { id: match._id, name: match.name, how };
  return (
    by(
      "email",
      all.find((entity) => same(entity.email, email)),
    ) ??
    by(
      "website",
      all.find((entity) => same(entity.domain, domain)),
    ) ??
    by(
      "name",
      all.find((entity) => same(entity.name, name)),
    ) ??
    null
  );
}
