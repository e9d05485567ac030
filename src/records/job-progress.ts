import type { Instant } from "./time";

/** Where jobs pass on their way through the business. */
export interface ProgressStation {
  key: string;
  label: string;
  color: string;
  /** A key of the board's groups. */
  group: string;
}

export interface ProgressTrackStep {
  key: string;
  /** "done", "now", or another word for what is still to come. */
  state: string;
}

/** A job as the progress board lists it. */
export interface ProgressJob {
  _id: string;
  code?: string;
  name?: string;
  customer?: string;
  stage?: string;
  /** Where it is; "done" once all its lines are through. */
  station: string;
  due?: Instant;
  overdue?: boolean;
  onHold?: boolean;
  /** How many lines it has. */
  total: number;
  /** How many of them are at each station. */
  lines?: Record<string, number>;
  /** How many of them are done. */
  done?: number;
  /** What is made for it, in order. */
  track?: ProgressTrackStep[];
  value?: number;
}

export interface JobProgressReport {
  stations: ProgressStation[];
  jobs: ProgressJob[];
  /** Whether this person may see money. */
  pricing?: boolean;
}

/** A list of jobs that the business has designed on its website. */
export interface ProgressView {
  id: string;
  name: string;
  /** Its page's body. */
  html: string;
}
