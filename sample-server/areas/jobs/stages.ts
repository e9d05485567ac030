import { jobStage, PHASES, type PhaseKey, phaseOf } from "../../../src/records/status-words";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { jobsCalls } from "../../../src/server-calls/jobs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { entities, liveLinesOf } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";

/** Where a line stands once it has been brought up to a point. */
const PHASE_AT: Record<ArgsOf<"jobs:moveLines">["point"], PhaseKey> = {
  print_file: "print_file",
  approved: "approved",
  printed: "finishing",
  made: "ready",
  done: "done",
};

/** Moving a job from stage to stage, and its lines after it. */
export const stageCalls = {
  "jobs:act": ({ entityId, stage }, visit) => {
    const job = jobToRun(visit, entityId);
    const to = jobStage(stage);
    if (!to) throw new Refusal(422, `There is no stage "${stage}".`);
    visit.change({ entityId, summary: `Moved ${job.name} to ${to.label}`, kind: "status" }, ({ patch }) =>
      patch(entities, entityId, { stage, changedAt: visit.now }),
    );
  },

  "jobs:moveLines": ({ jobId, point }, visit) => {
    const job = jobToRun(visit, jobId);
    const phase = PHASE_AT[point];
    const lines = liveLinesOf(jobId, visit);
    const behind = lines.filter((line) => isBehind(line, phase));
    if (behind.length) {
      const summary = `Moved ${behind.length} of ${lines.length} lines of ${job.name} along`;
      visit.change({ entityId: jobId, summary, kind: "status" }, ({ patch }) => {
        for (const { _id } of behind) patch(entities, _id, { phase, changedAt: visit.now });
      });
    }
    return { moved: behind.length, lines: lines.length };
  },
} satisfies Partial<Answers<typeof jobsCalls>>;

function jobToRun(visit: Visit, jobId: string): StoredEntity {
  const job = visit.get(entities, jobId);
  refuseUnlessRunsJobs(visit, "to move this job along");
  return job;
}

/** A line never goes back, and one that is finished in its own way stays as it is. */
function isBehind(line: StoredEntity, phase: PhaseKey): boolean {
  const at = phaseOf(line);
  const place = (key: PhaseKey) => PHASES.findIndex((row) => row.key === key);
  return at.group !== "done" && place(at.key) < place(phase);
}
