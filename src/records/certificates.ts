import type { Day } from "./time";

/** The kinds of certificate that somebody can hold, in the order offered. */
export const CERTIFICATE_KINDS = [
  { key: "induction", label: "Site induction" },
  { key: "white_card", label: "White card" },
  { key: "licence", label: "Driver's licence" },
  { key: "heights", label: "Working at heights" },
  { key: "ewp", label: "EWP or scissor lift" },
  { key: "forklift", label: "Forklift licence" },
  { key: "first_aid", label: "First aid" },
  { key: "electrical", label: "Test and tag or electrical" },
  { key: "other", label: "Other" },
] as const;

/** A photo or a PDF of a certificate. */
export interface CertificateFile {
  _id: string;
  name: string;
  mimeType?: string;
}

/** Something that lets one of the staff work: an induction at a venue, a licence, a ticket. */
export interface Certificate {
  _id: string;
  /** One of `CERTIFICATE_KINDS`, as far as this app knows it. */
  kind: string;
  kindLabel: string;
  /** The venue's or the kind's, when it has none of its own. */
  name: string;
  /** Where a site induction lets them work. */
  venue?: { _id: string; name: string };
  number?: string;
  note?: string;
  doneOn?: Day;
  expiresOn?: Day;
  /** It hasn't run out. */
  current: boolean;
  files?: CertificateFile[];
}
