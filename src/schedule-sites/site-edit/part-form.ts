import type { OpenHours } from "@/records/opening-hours";
import { fromNumber, toNumber } from "../site-fields/number-field";

/** One thing to write down, under the name that the site keeps it by. */
export type SiteField<Key extends string = string> = { key: Key; label: string } & (
  | { kind: "text"; placeholder?: string; multiline?: boolean }
  | { kind: "website" }
  | { kind: "clock"; placeholder: string }
  | { kind: "number"; unit?: string; hint?: string }
  | { kind: "yes-no" }
  /** Kept as yes or not at all. */
  | { kind: "yes" }
  | { kind: "choice"; options: { key: string; label: string }[] }
  /** One of the docks or lifts of the venue that the zone is in. */
  | { kind: "of-venue"; from: "docks" | "lifts" }
  | { kind: "hours" }
  | { kind: "lines"; placeholder: string }
);

export type FieldKind = SiteField["kind"];

/** What a field of each kind holds while the form is open. */
export interface FieldValues {
  text: string;
  website: string;
  clock: string;
  number: string;
  "yes-no": boolean | undefined;
  yes: true | undefined;
  choice: string | undefined;
  "of-venue": string | undefined;
  hours: OpenHours[];
  lines: string[];
}

/** The values on the form of one part, by the keys of its fields. */
export type PartForm = Record<string, FieldValues[FieldKind]>;

interface Conversion<Value> {
  /** Reads what the site keeps, which may be missing. */
  open: (kept: unknown) => Value;
  /** What the site keeps of it; nothing where there is nothing to keep. */
  keep: (value: Value) => unknown;
}

const text: Conversion<string> = {
  open: (kept) => (typeof kept === "string" ? kept : ""),
  keep: (typed) => typed.trim() || undefined,
};
const choice: Conversion<string | undefined> = {
  open: (kept) => (typeof kept === "string" ? kept : undefined),
  keep: (key) => key,
};
const listOf = <Entry>(kept: unknown): Entry[] => (Array.isArray(kept) ? kept : []);

const CONVERSIONS: { [Kind in FieldKind]: Conversion<FieldValues[Kind]> } = {
  text,
  website: text,
  clock: text,
  number: { open: (kept) => (typeof kept === "number" ? fromNumber(kept) : ""), keep: toNumber },
  "yes-no": { open: (kept) => (typeof kept === "boolean" ? kept : undefined), keep: (value) => value },
  yes: { open: (kept) => kept === true || undefined, keep: (value) => value },
  choice,
  "of-venue": choice,
  hours: { open: listOf<OpenHours>, keep: (hours) => hours.filter(isWhole) },
  lines: { open: listOf<string>, keep: (lines) => lines.map((line) => line.trim()).filter(Boolean) },
};

/** Hours on no day, or with a time that is only half typed, tell nobody anything. */
const isWhole = ({ days = [], from = "", to = "" }: OpenHours) =>
  days.length > 0 && [from, to].every((time) => /^\d{1,2}:\d{2}$/.test(time));

const conversionOf = (kind: FieldKind) => CONVERSIONS[kind] as Conversion<FieldValues[FieldKind]>;

/** The form of a part as the site keeps it. */
export const formOf = (fields: SiteField[], kept: object = {}): PartForm => {
  const values = new Map(Object.entries(kept));
  return Object.fromEntries(fields.map(({ key, kind }) => [key, conversionOf(kind).open(values.get(key))]));
};

/** What the site keeps of a form. A member without a value is named all the same, so that it takes an older one's place. */
export const keptOf = (fields: SiteField[], form: PartForm): Record<string, unknown> =>
  Object.fromEntries(fields.map(({ key, kind }) => [key, conversionOf(kind).keep(form[key])]));
