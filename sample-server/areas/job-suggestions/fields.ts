/*
 * Shows the values proposed for a job's fields and writes one into the job when it is taken.
 */
import type { FieldSuggestion } from "../../../src/records/job-suggestions";
import type { Visit } from "../../engine/store";
import { entities, hiddenKeys } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import type { StoredFieldSuggestion } from "./rows";
import { fieldSuggestions } from "./tables";

/** What is proposed for the fields of a job that this person sees. */
export function fieldsOffered(jobId: string, visit: Visit): FieldSuggestion[] {
  // Fields that the role may not see are left out, so a proposal can't give their values away.
  const isHidden = hiddenKeys(visit.role, "project");
  return visit
    .list(fieldSuggestions, { jobId })
    .filter(({ field }) => !isHidden(field))
    .map(({ _id: id, jobId: _job, ...suggestion }) => ({ id, ...suggestion }));
}

export function fillField({ _id, jobId, field, label, value }: StoredFieldSuggestion, visit: Visit): void {
  refuseUnlessEditsJobs(visit);
  // Without a label, a field "site_contact" reads as "site contact".
  const summary = `Took over ${label ?? field.replaceAll("_", " ")} from an email`;
  visit.change({ entityId: jobId, summary }, ({ get, patch, remove }) => {
    // The other attributes are copied along, as the patch hands over the whole object. The
    // proposal is removed in the same change, so it goes as the value arrives.
    const { attributes } = get(entities, jobId);
    patch(entities, jobId, { attributes: { ...attributes, [field]: value }, changedAt: visit.now });
    remove(fieldSuggestions, _id);
  });
}
