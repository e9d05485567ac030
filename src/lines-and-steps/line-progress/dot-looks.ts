import type { IconName } from "@/platform/icon-name";
import { type RouteStep, stepTicked } from "@/records/steps";
import { DONE } from "@/screen-kit/dot-track";

interface DotLook {
  /** How far the step is, as a screen reader says it. */
  said: string;
  /** Without a fill it is hollow. */
  fill?: string;
  ring?: string;
  mark?: { icon: IconName; color: string };
}

const NEXT: DotLook = { said: "up next", ring: "#2563EB", mark: { icon: "ellipse", color: "#2563EB" } };

/** A proof that is with the customer looks like what the customer has said. */
const PROOF_LOOKS: Record<string, DotLook> = {
  changes: { said: "up next", fill: "#DC2626", ring: "#DC2626", mark: { icon: "close", color: "#FFFFFF" } },
  with_customer: { said: "up next", fill: "#FBBF24", ring: "#FBBF24", mark: { icon: "help", color: "#451A03" } },
};

export function dotLook(step: RouteStep, isNext: boolean): DotLook {
  if (stepTicked(step)) return { said: "done", fill: DONE, ring: DONE, mark: { icon: "checkmark", color: "#FFFFFF" } };
  if (!isNext) return { said: "still to come" };
  return (step.type === "print_file" && PROOF_LOOKS[step.state ?? ""]) || NEXT;
}
