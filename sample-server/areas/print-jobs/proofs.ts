import { roleAccess } from "../../../src/records/role-pages";
import type { PhaseKey } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { linesToMake } from "../lines/job-lines";

import { phaseOfLine } from "../routes/phases";

/** The lines of a job that stand at one point of their making. */
export const linesAt = (phase: PhaseKey, jobId: string, visit: Visit): StoredEntity[] =>
  linesToMake(jobId, visit).filter((line) => phaseOfLine(line, visit) === phase);

/** Whether this person may put a proof up for the customer's approval. */
export const mayReleaseProofs = ({ role }: Visit): boolean => roleAccess(role).approveProofs;
