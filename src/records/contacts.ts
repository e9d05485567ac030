import type { Entity } from "./entities";

/** A company or a person. */
export type ContactRecord = Entity;

/** What a search or a picker finds. */
export interface EntityHit {
  _id: string;
  name: string;
  kind?: string;
  /** Ready words that take the place of the row's own second line. */
  detail?: string;
  domain?: string;
  role?: string;
  company?: string;
  mobile?: string;
  email?: string;
  phone?: string;
  /** "close" and "meaning" mark a hit that only comes near the text. */
  matchedBy?: string;
}

/** One row of the companies or the people. */
export interface ContactRow {
  _id: string;
  name: string;
  tags: string[];
  jobCount: number;
  attributes: { address?: string; mobile?: string };
  company?: { name: string };
  phone?: string;
  email?: string;
}

/** A contact on file that a new one would repeat. */
export interface ExistingMatch {
  id: string;
  name: string;
  how: string;
}

/** A group of companies or people as the list of groups shows it. */
export interface GroupRow {
  _id: string;
  name: string;
  /** How many. */
  members: number;
  notes?: string;
}

/** Companies or people that belong together, such as every centre of a chain. */
export interface ContactGroup {
  name: string;
  notes?: string;
  /** Missing means companies. */
  memberKind?: "company" | "person";
  members: { _id: string; name: string; kind: string }[];
}

/** A web page on which customers order by themselves. */
export interface OrderPage {
  sourceId: string;
  title: string;
  enabled: boolean;
  /** This customer's own link, once they have one. */
  customerUrl?: string;
}
