import type { Instant } from "./time";

/** What deleting a job would do. */
export interface DeletePreview {
  /** Why it can't be deleted. */
  refused?: string;
  sentence: string;
}

export interface JobRemoval {
  /** What was deleted, in words. */
  deleted: string;
  /** Only when the job can still be brought back. */
  binId?: string;
  days?: number;
}

/** A deleted job that can still be brought back. */
export interface DeletedJobInfo {
  number?: number;
  name: string;
  deletedAt: Instant;
  deletedBy?: string;
  daysLeft: number;
  /** Whether this user may. */
  mayBringBack: boolean;
  binId: string;
}
