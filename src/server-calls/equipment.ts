import type { Machine, MachineUsage } from "@/records/machines";
import { answers, listOf, mutation, query, text } from "./call";

/** The workshop's machines. */
export const equipmentCalls = {
  "equipment:list": query({}, answers<{ equipment: Machine[] }>()),
  /** One machine with what it ran; null when it isn't there any more. */
  "equipment:get": query({ equipmentId: text }, answers<Machine | null>()),
  /** What the machines used and nobody has counted off stock. `autoCount` when that happens by itself. */
  "equipment:pendingUsage": query({}, answers<{ rows: MachineUsage[]; autoCount: boolean; mayConfirm: boolean }>()),
  "equipment:confirmUsage": mutation({ ids: listOf(text) }, answers<{ counted: number }>()),
  /** It is never counted: test prints, and what ran twice. */
  "equipment:dismissUsage": mutation({ ids: listOf(text) }),
};
