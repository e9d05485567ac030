import type { JobLevelSuggestion } from "../../../src/records/job-suggestions";
import { isCancelled, isLiveLine } from "../../../src/records/lines";
import { roleAccess } from "../../../src/records/role-pages";
import { phaseOf } from "../../../src/records/status-words";
import type { jobSuggestionsCalls } from "../../../src/server-calls/job-suggestions";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { phaseOfLine } from "../routes/phases";
import { type StoredSuggestion, suggestions } from "./tables";

export const jobSuggestionsAnswers: Answers<typeof jobSuggestionsCalls> = {
  "jobSuggestions:job": ({ jobId, knows }, visit) => {
    visit.get(entities, jobId);
    const { lead, editJobs } = roleAccess(visit.role);
    if (!lead && !editJobs) throw new Refusal(403, "Suggestions are for those who run the job.");
    return visit
      .list(suggestions, { jobId })
      .filter(({ step }) => step.kind !== "behind_product" || knows.includes(step.kind))
      .flatMap((suggestion) => {
        const line = visit.see(entities, suggestion.lineId);
        return line && isOpen(line, visit) ? asSent(suggestion, line, visit) : [];
      });
  },
};

const isOpen = (line: StoredEntity, visit: Visit) =>
  isLiveLine(line) && !isCancelled(line) && phaseOf({ phase: phaseOfLine(line, visit) }).group !== "done";

function asSent({ _id: id, jobId, step }: StoredSuggestion, line: StoredEntity, { role }: Visit): JobLevelSuggestion {
  const { _id, name, attributes } = line;
  const may = (key: string, label: string) => (role.editJobs === false ? [] : [{ key, label }]);
  if (step.kind === "close_out")
    return {
      id,
      jobId,
      kind: "close_out",
      title: "Is this line done?",
      detail: "There is a photo of it finished.",
      actions: may("close_out", "Mark done"),
      lines: [{ id: _id, code: String(attributes?.item_code), name, to: step.to }],
    };
  const { product } = step;
  return {
    id,
    jobId,
    kind: "behind_product",
    title: "A product has changed",
    detail: "The line still says what the product said before.",
    actions: may("update", "See what changes"),
    lines: [{ id: _id, name, product }],
    groups: [{ product, names: [name] }],
  };
}
