/*
 * Copies a job's active lines into a stored template, lists the templates by name and removes
 * them. A template holds one flat array of lines and the ids of its customer, venue and zone. The
 * names for those ids are looked up at each listing, so they follow later changes to the records.
 */
import type { JobTemplate } from "../../../src/records/job-templates";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { activeLinesOf } from "../lines/job-lines";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { jobTemplates } from "./tables";
import type { StoredTemplate } from "./template-rows";

/** Jobs kept to start others from. */
export const templateCalls = {
  "jobs:saveAsTemplate": ({ jobId }, visit) => {
    const { name, parentId, venueId, zoneId } = visit.get(entities, jobId);
    refuseUnlessRunsJobs(visit, "to make templates");
    visit.change({ summary: `Made a template from ${name}`, kind: "created" }, (records) => {
      // Takes two levels: each active line of the job, followed by the active lines under it.
      // Anything deeper is left out.
      const lines = activeLinesOf(jobId, records).flatMap((line) => [line, ...activeLinesOf(line._id, records)]);
      const place = { customerId: parentId, venueId, zoneId };
      records.add(jobTemplates, { name, fromJobId: jobId, ...place, lines, createdAt: visit.now });
    });
  },

  "jobs:templates": (_args, visit) =>
    visit
      .list(jobTemplates)
      .sort((one, other) => one.name.localeCompare(other.name, "en-AU"))
      .map((template) => asListed(template, visit)),

  "jobs:removeTemplate": ({ templateId }, visit) => {
    refuseUnlessRunsJobs(visit, "to remove templates");
    const { name } = visit.get(jobTemplates, templateId);
    visit.change({ summary: `Removed the template ${name}` }, ({ remove }) => remove(jobTemplates, templateId));
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

function asListed(
  { fromJobId, customerId, venueId, zoneId, lines: all, blanks: _blanks, ...template }: StoredTemplate,
  { see }: Visit,
): JobTemplate {
  const nameOf = (id = "") => see(entities, id)?.name;
  // The stored array also holds lines under lines, so only direct children of the source job
  // count: 2 lines, one with 3 parts, are listed as 2, not 5.
  const lines = all.filter(({ parentId }) => parentId === fromJobId);
  return {
    ...template,
    customerName: nameOf(customerId),
    venueName: nameOf(venueId),
    zoneName: nameOf(zoneId),
    lineNames: lines.map((line) => line.name),
    lineCount: lines.length,
  };
}
