import type { Instant } from "../../../src/records/time";
import { type Row, table } from "../../engine/table";
import type { StoredEntity } from "../entities/rows";
import { sampleTemplates } from "./sample-templates";
import type { StoredTemplate } from "./template-rows";

/** How many days a deleted job can be brought back. */
export const DAYS_IN_BIN = 30;

interface DeletedJob extends Row {
  jobId: string;
  /** The job and its lines, as they were. */
  records: StoredEntity[];
  deletedAt: Instant;
  deletedBy?: string;
}

export const deletedJobs = table<DeletedJob>("deleted-job", ({ at }) => [
  {
    _id: "deleted-1039",
    jobId: "job-1039",
    records: [
      {
        _id: "job-1039",
        kind: "project",
        name: "Pop-up stall, ordered twice",
        number: 1039,
        stage: "quoting",
        changedAt: at(-18, "10:00"),
      },
    ],
    deletedAt: at(-18, "10:00"),
    deletedBy: "Grace Okafor",
  },
]);

/** Jobs to start others from. */
export const jobTemplates = table<StoredTemplate>("template", sampleTemplates);
