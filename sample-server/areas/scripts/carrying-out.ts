import { type ScriptRun, STAGE_UNLESS_SAID } from "../../../src/records/scripts";
import { joined } from "../../../src/words/joined";
import type { Visit, Writer } from "../../engine/store";
import { approvals } from "../agent/tables";
import { addPrintFile } from "../artwork-files/print-files";
import { storedFiles } from "../artwork-files/tables";
import { teamMessages } from "../comments/team-chat/tables";
import type { StoredEntity } from "../entities/rows";
import { entities, jobOf, links } from "../entities/tables";
import { filedFiles } from "../files/tables";
import { missedDateOf } from "../job-dates/next-date";
import { ASSISTANT_ID } from "../orgs/staff";
import type { StoredScript } from "./rows";
import { outcomeOf } from "./running";
import { scriptRuns, scripts } from "./tables";

/** The line or the job that a script runs on, and who has started it; nobody, when it starts by itself. */
type Start = Pick<ScriptRun, "itemId" | "projectId" | "by" | "trial">;

/** Runs a script, with all that it does; a trial changes and keeps nothing. */
export function runScript(script: StoredScript, start: Start, visit: Visit, records: Writer): string {
  const { _id: scriptId, code, runsWhen: trigger } = script;
  const { itemId, projectId, trial } = start;
  const [place] = records.list(entities, { _id: itemId ?? projectId });
  const outcome = outcomeOf(code, place?.name, trial);
  const run = { ...start, scriptId, code, outcome, trigger, on: place?.name, createdAt: visit.now };
  const { _id: runId } = records.add(scriptRuns, run);
  if (trial) return runId;
  const about = { script, job: place && jobOf(place, records) };
  for (const { tool, args = "{}" } of outcome.asked)
    TOOLS[tool]?.({ ...about, words: JSON.parse(args).words }, visit, records);
  for (const { name, to } of outcome.saved)
    if (about.job)
      keepFile({ name, to, itemId, job: about.job, isUnsure: outcome.warnings.length > 0 }, visit, records);
  return runId;
}

/** Runs the scripts that wait for a job to reach the stage that it is at now. */
export function runOnStage({ _id: projectId, stage }: StoredEntity, visit: Visit, records: Writer): void {
  for (const script of records.list(scripts, { runsWhen: "stage", enabled: true }))
    if ((script.detail.stage ?? STAGE_UNLESS_SAID) === stage) runScript(script, { projectId }, visit, records);
}

interface Asked {
  script: StoredScript;
  job?: StoredEntity;
  /** The program's own note on what it asks for. */
  words?: string;
}

/** What a program can ask Zovri to do. */
const TOOLS: Record<string, (asked: Asked, visit: Visit, records: Writer) => void> = {
  note_on_job({ job, words }, _visit, { get, patch }) {
    if (job) patch(entities, job._id, { notes: joined([get(entities, job._id).notes, words], "\n") });
  },

  draft_email({ script, job }, { staff, now }, { add, list }) {
    if (!job) return;
    const people = list(links, { toId: job._id, kind: "belongs_to" }).map(({ fromId }) => fromId);
    const customer = [...people, job.parentId].flatMap((_id) => list(entities, { _id })).find(({ email }) => email);
    const greeted = customer?.kind === "person" ? customer.name.split(" ")[0] : "there";
    const body = `Hi ${greeted},\n\nThank you for your order: ${job.name}.`;
    const payload = { to: customer?.email ? [customer.email] : [], subject: job.name, body };
    const summary = `${script.name}: ${job.name}`;
    const draft = { kind: "send_email", about: job._id, summary, payload };
    add(approvals, { ...draft, staffId: staff._id, _creationTime: now });
  },

  post_to_team({ script }, { now }, { add, list }) {
    const late = list(entities, { kind: "project" }).filter((job) => missedDateOf(job, { list, now }));
    const body = [`${script.name}:`, ...late.map(({ _id }) => `<@e:${_id}>`)].join("\n");
    add(teamMessages, { room: "channel:general", userId: ASSISTANT_ID, body, at: now, reactions: [] });
  },
};

interface Made {
  name: string;
  to: string;
  job: StoredEntity;
  itemId?: string;
  isUnsure: boolean;
}

/** A line's print file is looked at first where the script has warned of something; anything else is one of the job's files. */
function keepFile({ name, to, job, itemId, isUnsure }: Made, visit: Visit, records: Writer): void {
  const { _id: entityId } = job;
  if (to !== "print_file" || !itemId) {
    records.add(filedFiles, { name, filedOn: entityId, _creationTime: visit.now });
    return;
  }
  const madeFrom = records.list(storedFiles, { itemId, role: "source_artwork" }).at(-1)?._id;
  const kept = { _id: records.newId("stored-file"), name, role: to, entityId, itemId, madeFrom } as const;
  addPrintFile({ ...kept, hasBytes: true, createdAt: visit.now, isUnsure: isUnsure || undefined }, visit, records);
}
