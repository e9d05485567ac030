/*
 * Asks whether certain lines of a job are done, and marks them so. Both offer and take work out
 * the open lines anew from the stored ids, so a line that was finished or is no longer active in
 * the meantime is neither shown nor counted. Without about, dismissing the step removes it.
 */
import { lineCode } from "../../../src/records/lines";
import { phaseOf } from "../../../src/records/status-words";
import { counted } from "../../../src/words/counted";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { bringTo } from "../jobs/stages";
import { activeLinesOf } from "../lines/job-lines";
import { phaseOfLine } from "../routes/phases";
import type { StepRules, StoredSuggestion } from "./rows";

/** The lines that it is about and that aren't done yet. */
const openLines = ({ jobId, lineIds = [] }: StoredSuggestion, visit: Visit): StoredEntity[] =>
  activeLinesOf(jobId, visit).filter(
    (line) => lineIds.includes(line._id) && phaseOf({ phase: phaseOfLine(line, visit) }).group !== "done",
  );

/** Lines that have gone out and still count as being made. */
export const closeOut: StepRules<"close_out"> = {
  // Only an explicit false takes the button away; a role that says nothing about editJobs keeps
  // it. Without lineIds nothing matches, and there is no offer.
  offer(stored, visit) {
    const lines = openLines(stored, visit);
    if (!lines.length) return undefined;
    return {
      title: lines.length === 1 ? "Is this line done?" : `Are these ${lines.length} lines done?`,
      detail: "There is a photo of it finished.",
      actions: visit.role.editJobs === false ? [] : [{ key: "close_out", label: "Mark done" }],
      lines: lines.map(({ _id: id, name, attributes }) => ({
        id,
        code: lineCode(attributes),
        name,
        to: stored.to ?? "done",
      })),
    };
  },

  take(stored, _action, visit) {
    const lines = openLines(stored, visit);
    const about = {
      entityId: stored.jobId,
      summary: `Marked ${counted(lines.length, "line")} done`,
      kind: "done",
    } as const;
    // All lines move within one change, so the job gets a single entry such as the one for three
    // lines.
    visit.change(about, (records) => {
      for (const line of lines) bringTo("done", line, visit, records);
    });
    return { closed: lines.length };
  },
};
