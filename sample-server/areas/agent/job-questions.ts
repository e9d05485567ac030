import { addDays, format } from "date-fns";
import { JOB_STAGES, jobCode, jobStage } from "../../../src/records/status-words";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { codeParts, dateOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { stageCalls } from "../jobs/stages";
import type { Answer, Asked } from "./asked";
import { type ShownRecord, say, show, use } from "./turns";

const WHICH_JOB = { asksBack: say("Which job? Type @ and its name, or its number.") };

const card = ({ _id: id, name: label }: StoredEntity, note?: string): ShownRecord => ({
  kind: "project",
  id,
  label,
  note,
});

const openJobs = (visit: Visit) =>
  visit
    .list(entities, { kind: "project" })
    .filter(({ status, stage }) => status !== "archived" && stage !== "paid" && stage !== "lost");

export function jobsDueThisWeek({ visit }: Asked): Answer {
  const until = addDays(visit.now, 7).getTime();
  const due = openJobs(visit)
    .flatMap((job) => ({ job, at: dateOf(job, visit.now)?.at ?? 0 }))
    .filter(({ at }) => at >= visit.now && at < until)
    .sort((a, b) => a.at - b.at);
  const words = due.length ? `${due.length} jobs are due in the next seven days.` : "No job is due this week.";
  return [
    use("search_jobs"),
    say(words),
    show(
      due.slice(0, 6).map(({ job, at }) => card(job, `Due ${format(at, "EEE d MMM")}`)),
      "Due this week",
    ),
  ];
}

/** Really moves it, if whoever asks may. */
export function moveOn({ jobId, visit }: Asked): Answer {
  const job = jobId && visit.see(entities, jobId);
  if (!job) return WHICH_JOB;
  const next = JOB_STAGES[JOB_STAGES.findIndex(({ key }) => key === job.stage) + 1];
  if (!next || jobStage(job.stage)?.terminal || next.key === "lost")
    return [say(`${job.name} is at its last stage already.`)];
  try {
    stageCalls["jobs:act"]({ entityId: job._id, action: "change_status", stage: next.key }, visit);
  } catch (error) {
    if (error instanceof Refusal) return [say(error.message)];
    throw error;
  }
  return [use("move_job"), say(`Done: it's at **${next.label}** now.`), show([card(job)])];
}

export function howIsMoney({ jobId, visit }: Asked): Answer {
  if (!jobId) return WHICH_JOB;
  if (!visit.role.prices) return [say("Prices are hidden for your role.")];
  return [use("job_money"), say("Here's where it stands."), { does: "show money", jobId, takes: 0 }];
}

/** Takes twenty seconds. */
export function goThroughJobs({ visit }: Asked): Answer {
  const jobs = openJobs(visit);
  const unstarted = jobs.filter(({ stage }) => stage === "enquiry" || stage === "quoting");
  const first = unstarted[0] && `${jobCode(codeParts(unstarted[0]))} ${unstarted[0].name}`.trim();
  return [
    use("search_jobs", 8_000),
    use("open_past_job", 11_400),
    say(
      `I went through all ${jobs.length} open jobs. ${unstarted.length} aren't quoted yet${first ? `, first of all ${first}` : ""}.`,
    ),
  ];
}
