/*
 * Answers two calls about a single line: one holds it up or takes the hold off, the other replaces
 * the steps by which it is made. The hold is checked first and then written inside visit.change.
 * The steps go to editSteps with a callback that turns the old steps into the new list.
 */
import { HOLD_REASONS } from "../../../src/records/line-holds";
import { roleAccess } from "../../../src/records/role-pages";
import type { routesCalls } from "../../../src/server-calls/routes";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { getLine, setOnLine } from "../lines/job-lines";
import { processes } from "../processes/tables";
import { editSteps } from "./edit-steps";
import type { StoredStep } from "./rows";

/** One line on its way through the workshop. */
export const oneLineCalls = {
  "routes:hold": ({ itemId, reason }, visit) => {
    // Null takes the hold off, so it skips this check. Object.hasOwn keeps out inherited names
    // such as "toString".
    if (reason !== null && !Object.hasOwn(HOLD_REASONS, reason)) throw new Refusal(422, "That's no reason to wait.");
    if (!roleAccess(visit.role).field("status")) throw new Refusal(403, "Ask the office to hold this up.");
    const { name } = getLine(visit, itemId);
    const summary = reason ? `Held up ${name}` : `Took the hold off ${name}`;
    visit.change({ entityId: itemId, summary, kind: "status" }, (records) =>
      setOnLine(records, visit.now, itemId, { hold: reason && { reason } }),
    );
  },

  // What is made changes. How it gets here and out again stays, and so do the ticks of steps that it had already.
  "routes:set": ({ itemId, steps: wanted }, visit) =>
    editSteps(visit, itemId, "Changed the steps of", (old, records) => {
      const typeOf = ({ processId }: StoredStep) => records.get(processes, processId).type ?? "";
      // An old production step that isn't wanted any more drops out here; steps of other types
      // stay.
      const stays = old.filter(
        (step) => typeOf(step) !== "production" && !wanted.some(({ processId }) => processId === step.processId),
      );
      // The wanted fields are spread last, so they win, while the old step's ticks and counts
      // carry over.
      const made = wanted.map((step) => ({ ...old.find(({ processId }) => processId === step.processId), ...step }));
      const isWayOut = (step: StoredStep) => ["delivery", "install"].includes(typeOf(step));
      // With design, print and install as the old steps and laminate alone wanted, this gives
      // design, laminate, install.
      return [...stays.filter((step) => !isWayOut(step)), ...made, ...stays.filter(isWayOut)];
    }),
} satisfies Partial<Answers<typeof routesCalls>>;
