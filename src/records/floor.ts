import type { LineHold } from "./line-holds";
import type { StepMaterial } from "./steps";
import type { Instant } from "./time";

/** Where a piece waits: a machine, or a kind of machine while nobody has placed it. */
export interface Pile {
  key: string;
  name: string;
}

export interface FloorJob {
  _id: string;
  number?: number;
  code?: string;
  name?: string;
  customer?: string;
  due?: Instant;
}

/** A line or part on the floor. */
export interface FloorItem {
  _id: string;
  name: string;
  width_mm?: number;
  height_mm?: number;
  /** The line, when it is a part of one. */
  partOf?: { _id: string; name: string };
}

/** The file that a piece is printed from. */
export interface PrintFile {
  _id: string;
  name: string;
  side?: string;
  /** The customer has said yes. */
  approved?: boolean;
  /** Those of its pages that are this piece's. */
  pages?: { page: number; part?: string }[];
  pageCount?: number;
  /** It has several pages, and nobody has said which are this piece's. */
  pagesUnknown?: boolean;
}

/** What a step may be changed to. */
export interface AllowedChoices {
  /** Ids of processes. */
  machines: string[];
  /** Ids of material types. */
  types: string[];
  /** Ids of machines; any without. */
  equipment?: string[];
  /** Options of the material that its product fixes. */
  options?: Record<string, string>;
}

export interface FloorNote {
  note: string;
  who?: string;
  at?: Instant;
}

/** One production step that waits on the floor. */
export interface QueueEntry {
  stepId: string;
  processId: string;
  processName: string;
  /** Its own words in place of the process's. */
  label?: string;
  pile?: Pile;
  /** Where it is done; `chosen` when somebody placed it there, and it isn't just the only one. */
  machine?: { _id: string; name: string; chosen?: boolean };
  machines?: { _id: string; name: string }[];
  equipmentId?: string;
  /** It can be done now. */
  ready: boolean;
  /** How many pieces it makes, and how many of them are done. */
  target: number;
  qtyDone?: number;
  runId?: string;
  hold?: LineHold;
  /** The step before it, or what holds it up. */
  waitingOn?: string;
  item: FloorItem;
  job: FloorJob;
  materials: StepMaterial[];
  /** What earlier steps have made or brought in. */
  worksOn: { name?: string }[];
  sided?: string;
  makes?: number;
  parts?: { _id: string; name: string; quantity?: number; width_mm?: number; height_mm?: number }[];
  allowed?: AllowedChoices;
  printFiles: PrintFile[];
  note?: string;
  notes: FloorNote[];
}

/** Pieces that go through a machine together. */
export interface PrintRun {
  _id: string;
  name?: string;
  processId: string;
  note?: string;
}

export interface Queue {
  entries: QueueEntry[];
  runs: PrintRun[];
}

/** What a step has used up. With the source "estimate" nobody has said so: it is what was planned. */
export interface MaterialUse {
  qty: number;
  unit: string;
  name?: string;
  batch?: string;
  waste?: number;
  source?: string;
}

/** A step that was finished in the last days. */
export interface RecentPrint {
  stepId: string;
  processId: string;
  processName: string;
  pile?: Pile;
  machine?: { name: string };
  item: Pick<FloorItem, "name" | "partOf">;
  job: FloorJob;
  target: number;
  doneAt: Instant;
  doneBy?: string;
  used: MaterialUse[];
  materials: { name?: string }[];
  notes: FloorNote[];
}

/** Something in stock that a step can use. */
export interface StockItem {
  _id: string;
  description: string;
  supplier?: string;
  code?: string;
  options?: Record<string, string>;
  preferred?: boolean;
}

export interface PlannedMaterial {
  material_type_id: string;
  name?: string;
  options?: Record<string, string>;
  supplier_item_id?: string;
  qty: number;
  unit: string;
}

/** The last time that a step's material was used. */
export interface LastUse {
  materialTypeId: string;
  supplierItemId?: string;
  options?: Record<string, string>;
  stock?: string;
  name?: string;
  batch?: string;
  at: Instant;
  who?: string;
  source?: string;
}

/** What a step was to use, and what else there is for it. */
export interface UsageSuggestion {
  itemName: string;
  stepName: string;
  planned: PlannedMaterial[];
  options: { material_type_id: string; typeName: string; items: StockItem[] }[];
  last?: LastUse;
}

/** One material that was used, as the floor tells it. */
export interface UsageEntry {
  material_type_id: string;
  options?: Record<string, string>;
  supplier_item_id?: string;
  qty: number;
  unit: string;
  waste?: number;
  batch?: string;
}

/** What a step uses from now on. */
export interface StockChoice {
  material_type_id: string;
  options: Record<string, string>;
  supplier_item_id?: string;
}

/** What finished steps have used, by stock item or by material. */
export interface UsedStock {
  stock?: string;
  name?: string;
}
