import type { JobAttributes } from "../../../../src/records/jobs";
import type { Point } from "../../routes/points";
import type { LineKindKey, OddLines } from "./line-kinds";

export interface SampleJob {
  id: string;
  name: string;
  stage: string;
  number?: number;
  /** What is made: kinds of line and how many. */
  lines: Partial<Record<LineKindKey, number>>;
  /** How far all of that is, where it doesn't differ from line to line. */
  upTo?: Point;
  /** How often all of that is made again, each time as lines of their own. */
  times?: number;
  /** What is out of the ordinary about some of them. */
  oddLines?: OddLines;
  /** The customer, people, end client and payer by their keys: "brightwater" is `company-brightwater`. */
  customer?: string;
  people?: string[];
  endClient?: string;
  payer?: string;
  venue?: string;
  zone?: string;
  /** Dates in days from today. */
  due?: number;
  install?: number;
  event?: number;
  delivery?: number;
  artworkDue?: number;
  siteVisit?: number;
  craneDays?: number[];
  status?: string;
  notes?: string;
  attributes?: JobAttributes;
  /** How many days ago it was asked for, where that was before anybody worked on it. */
  asked?: number;
  /** Days since anything happened on it. */
  quietFor?: number;
}
