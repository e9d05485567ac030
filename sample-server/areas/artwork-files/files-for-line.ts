import type { FileRole } from "../../../src/records/file-roles";
import type { Visit } from "../../engine/store";
import { linesOf } from "../lines/job-lines";
import type { ProofState } from "../routes/rows";
import type { KeptFile } from "./rows";
import { storedFiles } from "./tables";

/** The files of one role that a line is made from, those of its parts among them. */
export const filesForLine = (lineId: string, role: FileRole, { list }: Pick<Visit, "list">): KeptFile[] =>
  [lineId, ...linesOf(lineId, { list }).map(({ _id }) => _id)].flatMap((itemId) => list(storedFiles, { itemId, role }));

export const isSentBack = ({ changesRequestedAt, approvedAt }: KeptFile): boolean =>
  Boolean(changesRequestedAt) && !approvedAt;

/** Where a line's proofs are together: the one that is behind counts. */
export function stateOf(proofs: readonly KeptFile[]): ProofState {
  if (proofs.some(isSentBack)) return "changes";
  if (proofs.some(({ isUnsure }) => isUnsure)) return "to_check";
  return proofs.every(({ approvedAt }) => approvedAt) ? "approved" : "with_customer";
}
