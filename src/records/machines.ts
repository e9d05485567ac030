import type { Instant } from "./time";

/** An ink, or a container that fills up with waste. */
export interface MachineSupply {
  name: string;
  kind: string;
  /** How full it is, 0 to 100. */
  percent?: number;
  /** As the machine reckons it. */
  state?: string;
  waste?: boolean;
  colour?: string;
  /** Drawn with an outline. */
  pale?: boolean;
}

/** What a machine last told of itself. */
export interface MachineReport {
  /** "working", "idle", "error", "offline" or "unknown". */
  state?: string;
  currentJob?: string;
  currentStarted?: Instant;
  /** What is loaded. */
  media?: string;
  message?: string;
  supplies?: MachineSupply[];
  /** The percentage from which a supply counts as low. */
  lowAt?: number;
  suppliesAt?: Instant;
  reportedAt?: Instant;
}

/** Something that a machine printed or cut. */
export interface MachineRun {
  _id: string;
  name: string;
  state?: string;
  finishedAt?: Instant;
  /** In square metres. */
  area?: number;
  width?: number;
  height?: number;
  minutes?: number;
  copies?: number;
  material?: string;
  media?: string;
  /** Where its picture is, on the server. */
  preview?: string;
  project?: { _id: string; number?: number; name: string };
  line?: { _id: string; name: string };
}

/** One machine of the workshop. */
export interface Machine {
  _id: string;
  name: string;
  make?: string;
  model?: string;
  /** "printer", "cutter" or something else. */
  kind?: string;
  /** Where its photo is, on the server. */
  picture?: string;
  /** The name of its 3D model. */
  model3d?: string;
  status?: MachineReport;
  /** What it has done today; the area in square metres. */
  today?: { jobs: number; area: number; minutes: number };
  /** How much work waits for it. */
  waiting?: number;
  /** What it can do. */
  processes: { _id: string; name: string }[];
  /** What it ran, for its own page. */
  jobs?: MachineRun[];
}

/** Material that a machine told of, and that isn't counted off stock yet. */
export interface MachineUsage {
  _id: string;
  at: Instant;
  name: string;
  unit: string;
  qty: number;
  /** It is one of the business's own materials. */
  linked?: boolean;
  equipment?: { name: string };
  project?: { name: string };
}
