import type { BlankField, ProposalLine } from "../../../src/records/job-proposals";
import type { JobTemplate } from "../../../src/records/job-templates";
import type { Row } from "../../engine/table";
import type { StoredEntity } from "../entities/rows";

/** A line or part as it was when the template was made. Its steps are those that it has on its job. */
export interface TemplateLine extends StoredEntity {
  /** What is asked about it when a job starts. */
  asks?: Omit<ProposalLine, "key" | "name" | "quantity">;
}

/** A job to start others from. */
export interface StoredTemplate
  extends Row,
    Pick<JobTemplate, "name" | "description" | "folder" | "suggested" | "timesSeen" | "createdAt"> {
  /** The job that it was made from. */
  fromJobId: string;
  customerId?: string;
  venueId?: string;
  zoneId?: string;
  /** Its lines and their parts. */
  lines: TemplateLine[];
  blanks?: BlankField[];
}
