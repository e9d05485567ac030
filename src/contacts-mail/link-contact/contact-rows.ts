import type { EntityHit } from "@/records/contacts";
import type { LinkMode } from "./link-modes";
import type { LinkContactParams } from "./open-link-contact";

interface ContactRows {
  /** The customer's own people. */
  atCustomer: EntityHit[];
  hits: EntityHit[];
  /** Hits that only come near the text. */
  near: EntityHit[];
}

/** Whom the picker offers, each once, without those who are there already. */
export function contactRows(
  { exclude = "", personId, companyId }: LinkContactParams,
  search: string,
  people: EntityHit[] = [],
  found: EntityHit[] = [],
): ContactRows {
  const there = [...exclude.split(","), personId, companyId];
  const holdsSearch = ({ name }: EntityHit) => name.toLowerCase().includes(search.toLowerCase());
  const atCustomer = people.filter((person) => !there.includes(person._id) && holdsSearch(person));
  const others = found.filter(({ _id }) => !there.includes(_id) && !atCustomer.some((person) => person._id === _id));
  const isNear = ({ matchedBy }: EntityHit) => matchedBy === "close" || matchedBy === "meaning";
  return { atCustomer, hits: others.filter((hit) => !isNear(hit)), near: others.filter(isNear) };
}

/** The line under a contact's name. */
export function aboutHit(hit: EntityHit, picks: LinkMode["picks"]): string | undefined {
  if (hit.detail) return hit.detail;
  if (picks === "company") return hit.domain;
  return [hit.role || hit.company, hit.mobile || hit.email || hit.phone].filter(Boolean).join(" · ");
}
