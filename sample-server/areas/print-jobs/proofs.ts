import { roleAccess } from "../../../src/records/role-pages";
import { linePhase, type PhaseKey } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { liveLinesOf } from "../entities/tables";

/** The lines of a job that stand at one point of their making. */
export const linesAt = (phase: PhaseKey, jobId: string, visit: Visit): StoredEntity[] =>
  liveLinesOf(jobId, visit).filter((line) => linePhase(line) === phase);

/** Whether this person may put a proof up for the customer's approval. */
export const mayReleaseProofs = ({ role }: Visit): boolean => roleAccess(role).approveProofs;
