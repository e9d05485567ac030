import type { ProofAnswer } from "@/records/line-files";
import { Pill } from "@/screen-kit/pill";
import { proofState } from "./proof-state";

/** Where a proof is with the customer. */
export const ProofPill = ({ proof }: { proof: ProofAnswer }) => <Pill {...proofState(proof)} whole />;
