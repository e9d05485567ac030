import type { Process } from "../../../src/records/processes";
import type { processesCalls } from "../../../src/server-calls/processes";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { refuseUnlessOffice } from "../orgs/roles";
import type { StoredProcess } from "./rows";
import { processes } from "./tables";

/** The kinds of step that the business has. */
export const catalogueCalls = {
  "processes:list": ({ includeArchived }, { list }) =>
    list(processes)
      .filter(({ archived }) => includeArchived || !archived)
      .sort((one, other) => one.position - other.position)
      .map(asProcess),

  "processes:save": ({ processId, restore, verb, verbAfter, ...given }, visit) => {
    refuseUnlessOffice(visit);
    const { name, price } = given;
    if (processId ? name === null : !name?.trim()) throw new Refusal(422, "The step needs a name.");
    if (price !== undefined && !visit.role.prices) throw new Refusal(403, "Ask the office to change prices.");
    const typed = {
      ...given,
      ...(verb !== undefined && { ownVerb: verb }),
      ...(verbAfter !== undefined && { ownVerbAfter: verbAfter }),
      ...(restore && { archived: null }),
    };
    const members = Object.fromEntries(Object.entries(typed).map(([key, value]) => [key, value ?? undefined]));
    return visit.change({ summary: `Saved the step ${name ?? ""}`.trim() }, ({ add, list, patch }) => {
      if (processId) return patch(processes, processId, members)._id;
      const position = 1 + Math.max(0, ...list(processes).map((other) => other.position));
      return add(processes, { type: "production", ...members, name: name?.trim() ?? "", position })._id;
    });
  },

  "processes:archive": ({ processId }, visit) => {
    refuseUnlessOffice(visit);
    const { name } = visit.get(processes, processId);
    visit.change({ summary: `Removed the step ${name}` }, ({ patch }) =>
      patch(processes, processId, { archived: true }),
    );
  },

  "processes:reorder": ({ processIds }, visit) => {
    refuseUnlessOffice(visit);
    visit.change({ summary: "Changed the order of the steps" }, ({ patch }) => {
      for (const [place, id] of processIds.entries()) patch(processes, id, { position: place + 1 });
    });
  },
} satisfies Partial<Answers<typeof processesCalls>>;

/** Without a word of their own, the steps of a printer say that they print. */
const asProcess = (process: StoredProcess): Process => ({
  ...process,
  verb: process.ownVerb || (process.prints ? "Print" : undefined),
  verbAfter: process.ownVerbAfter,
});
