import type { UndoableChanges, UndoSet } from "@/records/undo";
import { answers, mutation, oneOf, optional, query, text } from "./call";

/** Taking back what was changed. Changes that were made together are taken back together, as a set. */
export const undoCalls = {
  "undo:forActivity": query({ entityId: text }, answers<UndoableChanges>()),
  /** Takes back the set of one entry of the history, or the named set; with "redo" it puts the set back again. */
  "undo:takeBack": mutation(
    { activityId: optional(text), setId: optional(text), direction: optional(oneOf("redo")) },
    answers<UndoSet>(),
  ),
};
