import { isLiveLine } from "../src/records/lines";
import { roleAccess } from "../src/records/role-pages";
import { linePhase, type PhaseKey } from "../src/records/status-words";
import { entities, type StoredEntity } from "./entities";
import type { Visit } from "./store";

/** The lines of a job that stand at one point of their making. */
export const linesAt = (phase: PhaseKey, jobId: string, { list }: Visit): StoredEntity[] =>
  list(entities, { parentId: jobId, kind: "item" }).filter((line) => isLiveLine(line) && linePhase(line) === phase);

/** Whether this person may put a proof up for the customer's approval. */
export const mayReleaseProofs = ({ role }: Visit): boolean => roleAccess(role).approveProofs;
