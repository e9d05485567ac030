import type { Instant } from "./time";

/** The kinds of step, in the order offered. */
export const PROCESS_TYPES = [
  { key: "design", label: "Design", hint: "Coming up with it" },
  { key: "artwork", label: "Artwork", hint: "The customer's files come in" },
  { key: "print_file", label: "Print file", hint: "We make the proof and the customer approves it" },
  { key: "production", label: "Production", hint: "Making it in the workshop" },
  { key: "bought_in", label: "Bought in", hint: "A supplier makes it" },
  { key: "delivery", label: "Delivery", hint: "Getting it there" },
  { key: "install", label: "Install", hint: "Putting it up, taking it down" },
] as const;

/** How a process is charged, in the order offered. */
export const PRICE_BASES = [
  { key: "each", label: "per piece", unit: "piece", behindAmount: " each" },
  { key: "sqm", label: "per m²", unit: "m²", behindAmount: "/m²" },
  { key: "lm", label: "per metre of edge", unit: "m", behindAmount: "/m of edge" },
  { key: "hour", label: "per hour", unit: "hour", behindAmount: "/hour" },
  { key: "run", label: "once per line", unit: "line", behindAmount: " a line" },
] as const;
export type PriceBasis = (typeof PRICE_BASES)[number]["key"];

/** What each step of a process adds to a line's price on top of its materials, in dollars ex GST. */
export interface ProcessPrice {
  basis: PriceBasis;
  rate: number;
  /** The least that one line is charged for it. */
  minimum?: number | null;
}

/** One kind of thing that the workshop does to make a line. */
export interface Process {
  _id: string;
  name: string;
  description?: string;
  /** A key of `PROCESS_TYPES`. */
  type?: string;
  /** The key of the role that does it; anyone's without. */
  role?: string;
  /** Ids of the material types that its steps may bring in; any without. */
  materials?: string[];
  /** The word that its steps start with: "Cut" in "Cut board". Its own one was typed for it. */
  verb?: string;
  ownVerb?: string;
  /** The same for steps that work on what came before: "Trim". */
  verbAfter?: string;
  ownVerbAfter?: string;
  /** Its steps ask which sides are printed. */
  sides?: boolean;
  /** The customer's artwork and approval come first. */
  artwork?: boolean;
  prints?: boolean;
  price?: ProcessPrice | null;
  icon?: string;
  color?: string;
  /** How the workshop does it. */
  guide?: string;
  archived?: boolean;
  /** How many lines use it. */
  lines?: number;
  position: number;
}

/** A step of a process on a line, as its page lists them. */
export interface ProcessUse {
  _id: string;
  item?: { name: string };
  job?: { _id: string; name: string };
  note?: string;
  at: Instant;
}

/** The steps that wait for the customer: for the artwork, and for the proof made from it. */
export const isGateType = (type?: string): boolean => type === "artwork" || type === "print_file";

/** The kinds whose processes have a column each on the production sheet. */
const OWN_COLUMN = ["design", "artwork", "print_file", "approval", "bought_in", "delivery", "install"];

/** The column of a process on the production sheet; production processes with the same verb share one. */
export function sheetColumnOf({ _id, name, type = "", verb = "" }: Pick<Process, "_id" | "name" | "type" | "verb">) {
  const label = name.trim() || "Step";
  if (OWN_COLUMN.includes(type)) return { key: `p:${_id}`, label };
  const words = verb.trim().replace(/\s+/g, " ") || label;
  return { key: `w:${words.toLowerCase()}`, label: words };
}
