import type { ProofAnswer } from "@/records/line-files";

/** Where a proof is with the customer, in words. */
export function proofState({ approvedAt, changesRequestedAt }: ProofAnswer) {
  if (approvedAt) return { label: "Approved", color: "#059669" };
  if (changesRequestedAt) return { label: "Changes asked", color: "#E11D48" };
  return { label: "Waiting for approval", color: "#D97706" };
}

/** Whether the customer has sent it back and not said yes since. */
export const isSentBack = ({ approvedAt, changesRequestedAt }: ProofAnswer): boolean =>
  !approvedAt && !!changesRequestedAt;
