import type { EntityHit } from "@/records/contacts";
import { unbroken } from "@/screen-kit/words";
import { joined } from "@/words/joined";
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
  people?: EntityHit[] | null,
  found?: EntityHit[] | null,
): ContactRows {
  const there = [...exclude.split(","), personId, companyId];
  const isFree = ({ _id }: EntityHit) => !there.includes(_id);
  // Whoever came by e-mail may have no name yet.
  const holdsSearch = ({ name }: EntityHit) => (name ?? "").toLowerCase().includes(search.toLowerCase());
  const atCustomer = (people ?? []).filter((person) => isFree(person) && holdsSearch(person));
  const others = (found ?? []).filter((hit) => isFree(hit) && !atCustomer.some(({ _id }) => _id === hit._id));
  const isNear = ({ matchedBy }: EntityHit) => matchedBy === "close" || matchedBy === "meaning";
  return { atCustomer, hits: others.filter((hit) => !isNear(hit)), near: others.filter(isNear) };
}

/** The line under a contact's name. */
export function aboutHit(hit: EntityHit, picks: LinkMode["picks"]): string | undefined {
  if (hit.detail) return hit.detail;
  if (picks === "company") return hit.domain;
  return joined([hit.role || hit.company, unbroken(hit.mobile || hit.email || hit.phone || "")]);
}
