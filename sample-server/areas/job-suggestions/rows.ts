import type { FieldSuggestion, JobLevelSuggestion, TakenSuggestion } from "../../../src/records/job-suggestions";
import type { Visit } from "../../engine/store";

export interface StoredFieldSuggestion extends Omit<FieldSuggestion, "id"> {
  readonly _id: string;
  jobId: string;
}

/** A step that was noticed for a job. What it says follows from how the job is now. */
export interface StoredSuggestion {
  readonly _id: string;
  jobId: string;
  kind: JobLevelSuggestion["kind"];
  /** Why, where the job itself doesn't tell. */
  detail?: string;
  /** The lines that have gone out, and where they went. */
  lineIds?: string[];
  to?: string;
  /** The proofs that the customer spoke of. */
  fileIds?: string[];
  /** What it was about when it was turned down; it comes back once it is about something else. */
  hiddenFor?: string;
}

type Offered<Kind> = Omit<Extract<JobLevelSuggestion, { kind: Kind }>, "id" | "jobId" | "kind">;

/** What one kind of step proposes, and how it is taken. */
export interface StepRules<Kind extends JobLevelSuggestion["kind"]> {
  /** Nothing once there is nothing left to do. */
  offer(stored: StoredSuggestion, visit: Visit): Offered<Kind> | undefined;
  /** Left out where the app has a screen or calls of its own for it. */
  take?(stored: StoredSuggestion, action: string, visit: Visit): TakenSuggestion;
  /** What it is about, for kinds that come back. */
  about?(stored: StoredSuggestion, visit: Visit): string;
}
