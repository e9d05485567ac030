/*
 * Proposes to record a customer's yes on the proofs it may be about, and records it. Proofs marked
 * isUnsure are shown with the rest but never approved here. Offer and take both start from the
 * proofs still open, so one approved in the meantime drops out.
 */
import { counted } from "../../../src/words/counted";
import type { Visit } from "../../engine/store";
import { approved, followProofs } from "../artwork-files/proof-states";
import type { KeptFile } from "../artwork-files/rows";
import { storedFiles } from "../artwork-files/tables";
import { entities } from "../entities/tables";
import { tellAnswer } from "../notifications/customer-answers";
import { mayReleaseProofs } from "../print-jobs/proofs";
import type { StepRules, StoredSuggestion } from "./rows";

/**
 * Files that can't be found are dropped, and so are those with an approvedAt.
 */
const openProofs = ({ fileIds = [] }: StoredSuggestion, { see }: Visit): KeptFile[] =>
  fileIds.flatMap((fileId) => see(storedFiles, fileId) ?? []).filter(({ approvedAt }) => !approvedAt);

/** The customer has said yes in an e-mail, and nobody has noted it. */
export const proofsApproved: StepRules<"proofs_approved"> = {
  offer(stored, visit) {
    const proofs = openProofs(stored, visit);
    // Unsure proofs alone make no offer. As the take call asks for the offer first, there is at
    // least one proof to approve by then.
    if (!proofs.some(({ isUnsure }) => !isUnsure)) return undefined;
    return {
      title: "The customer said yes",
      detail: stored.detail,
      actions: mayReleaseProofs(visit) ? [{ key: "approve", label: "Record the yes" }] : [],
      proofs: proofs.map(({ _id: fileId, itemId = "", hasPreview, name }) => ({
        fileId,
        named: true,
        hasPreview,
        line: visit.see(entities, itemId)?.name ?? name,
      })),
    };
  },

  // What somebody still has to look at is no proof that the customer can have meant.
  take(stored, _action, visit) {
    const proofs = openProofs(stored, visit);
    const meant = proofs.filter(({ isUnsure }) => !isUnsure);
    const summary = `Recorded the customer's yes on ${counted(meant.length, "proof")}`;
    // Each proof is patched before followProofs runs for its item, all within one change. With
    // three open proofs, one of them unsure, the answer is 2 approved and 1 left out.
    visit.change({ entityId: stored.jobId, summary, kind: "status" }, (records) => {
      for (const proof of meant) {
        records.patch(storedFiles, proof._id, approved(proof, undefined, records, visit));
        if (proof.itemId) followProofs(records, visit, proof.itemId);
      }
    });
    tellAnswer(stored.jobId, "proof.approved", `approved ${counted(meant.length, "proof")}`, visit);
    return { approved: meant.length, leftOut: proofs.length - meant.length };
  },
};
