/*
 * Finds what an "@" in a comment may refer to: jobs, companies, people and products on offer.
 * Everything is turned into the same kind of item first, so one match on label and hint serves
 * them all.
 */
import type { MentionItem, MentionSearch } from "../../../src/records/mentions";
import { jobCode } from "../../../src/records/status-words";
import { joined } from "../../../src/words/joined";
import { fitOf, matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { productsOffered } from "../products/tables";

const AT_MOST = 8;

const KINDS = ["project", "company", "person"] as const;

/** What somebody may mean by "@" and these letters. The jobs that changed last stand for those opened lately. */
export function searchMentions(text: string, visit: Visit): MentionSearch {
  const records = KINDS.flatMap((kind) => visit.list(entities, { kind })).filter(({ status }) => status !== "archived");
  // The filter has made a new array, so sorting it leaves the order of the records alone.
  const lately = records.filter(({ kind }) => kind === "project").sort((a, b) => b.changedAt - a.changedAt);
  const known = [...records.map((record) => itemOf(record, visit)), ...productItems(visit)];
  // Blank text finds nothing, and only the suggestions are sent.
  const found = known.filter(({ label, hint }) => text.trim() && matches(text, label, hint));
  // Sorting comes before the cut, so the best fits survive it. Equal fits keep the order of the
  // known items: jobs, companies, people, then products.
  return {
    suggested: lately.slice(0, AT_MOST).map((record) => itemOf(record, visit)),
    results: found.sort((a, b) => fitOf(text, a.label) - fitOf(text, b.label)).slice(0, AT_MOST),
  };
}

function itemOf(record: StoredEntity, { see }: Visit): MentionItem {
  const { kind, _id: id, name: label, parentId = "" } = record;
  const customer = see(entities, parentId)?.name;
  // A job's hint holds its code and its customer, so typing the customer's name finds the job too.
  const hint = kind === "project" ? joined([jobCode(codeParts(record)), customer]) : HINTS[kind];
  return { kind, id, label, hint };
}

const HINTS: Partial<Record<StoredEntity["kind"], string>> = { company: "Company", person: "Person" };

const productItems = (visit: Visit): MentionItem[] =>
  productsOffered(visit).map(({ _id: id, name: label }) => ({ kind: "product", id, label, hint: "Product" }));
