import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import type { Instant } from "./time";

export type StepSides = "single" | "double" | "none";

export const SIDES_SHORT: Record<StepSides, string> = { single: "1 side", double: "2 sides", none: "No print" };

/** A material that a step brings in. The app sends its type and options; the server names it. */
export interface StepMaterial {
  name?: string;
  material_type_id: string;
  options?: Record<string, string>;
  /** The stock that it comes from, once somebody has said so. */
  supplier_item_id?: string;
}

/** One production step of a line or part: a process of the catalogue at work on it. */
export interface RouteStep {
  /** "pending:…" until the server has kept it. */
  _id: string;
  processId: string;
  name: string;
  /** A key of `PROCESS_TYPES`, or "approval". */
  type?: string;
  /** Steps are shown in this order. */
  position: number;
  /** No longer used. */
  archived?: boolean;
  doneAt?: Instant;
  doneBy?: string;
  /** How far the proof of a print-file step is: "to_check", "with_customer", "changes", "approved". */
  state?: string;
  /** What it brings in; nothing when it works on what came before. */
  materials: StepMaterial[];
  sided?: StepSides;
  /** How many pieces one piece becomes. */
  makes?: number;
  note?: string;
  machine?: string;
  /** It works from the customer's artwork. */
  artwork?: boolean;
  /** What the line's product allows it to be changed to. */
  allowed?: { machines?: string[] };
  qtyDone?: number;
  pieces?: number;
  /** Its column on the production sheet. */
  column?: { key: string; label: string };
}

/** Steps that are there to be done: kept by the server, and still used. */
export const isLiveStep = ({ _id, archived }: RouteStep): boolean => !archived && !_id.startsWith("pending:");

export const stepTicked = ({ doneAt }: RouteStep): boolean => doneAt != null;

export const inStepOrder = <Step extends Pick<RouteStep, "position">>(steps: readonly Step[]): Step[] =>
  [...steps].sort((one, other) => one.position - other.position);

/** The server's proposal before it gives steps to several lines. */
export interface RoutePlan {
  changes: { name: string; before: string[]; after: string[] }[];
  skipped: { name: string; why: string }[];
  steps: string[];
}

/** What a step brings in, in words. */
export const namesOf = (materials: readonly StepMaterial[]): string[] => materials.flatMap(({ name }) => name || []);

/** What a step brings in, as the app sends it: the server names it. */
export const unnamed = (materials: readonly StepMaterial[]): StepMaterial[] =>
  materials.map(({ name: _name, ...material }) => material);

/** "ACM 3mm · 2 sides · each becomes 9". */
export const usesWords = ({ materials, sided, makes = 1 }: Pick<RouteStep, "materials" | "sided" | "makes">): string =>
  joined([namesOf(materials).join(", "), sided && SIDES_SHORT[sided], makes > 1 && `each becomes ${inDigits(makes)}`]);

/** The steps at which the customer says yes to the print file. */
export const isProof = ({ type }: Pick<RouteStep, "type">): boolean => type === "print_file" || type === "approval";

const PRINTER = /^printer\s*[-–:]\s*(?=\S)/i;

/** Steps named after a printer say what they do: "Printer - Latex" reads "Print on Latex". */
export const shortStep = (name: string): string => name.replace(PRINTER, "Print on ");

/** "Printer - Latex" is the machine "Latex". */
export const shortMachine = (machine: string): string => machine.replace(PRINTER, "");
