/*
 * Answers what is asked about jobs: which are due or late, where one stands, and moving one to its
 * next stage. The questions about dates go through jobsBy, which takes open jobs with a date and
 * sorts them soonest first, and then through tell, which puts them into words and cards. Questions
 * about one job use the id found in the message and ask back with WHICH_JOB when there is none.
 * Only moveOn changes anything, and it does so through the same call as the stages elsewhere.
 */
import { addDays } from "date-fns/addDays";
import { format } from "date-fns/format";
import { startOfDay } from "date-fns/startOfDay";
import { JOB_STAGES, jobCode, jobStage } from "../../../src/records/status-words";
import { Refusal } from "../../engine/refusal";
import { matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities } from "../entities/tables";
import { dateOf, missedDateOf } from "../job-dates/next-date";
import { stageCalls } from "../jobs/stages";
import type { Answer, Asked } from "./asked";
import { type ShownRecord, say, show, use } from "./turns";

export const WHICH_JOB = { asksBack: say("Which job? Type @ and its name, or its number.") };

export const card = ({ _id: id, name: label }: StoredEntity, note?: string): ShownRecord => ({
  kind: "project",
  id,
  label,
  note,
});

/**
 * Paid and lost jobs are over, and archived ones are put away, whatever their stage.
 */
const openJobs = (visit: Visit) =>
  visit
    .list(entities, { kind: "project" })
    .filter(({ status, stage }) => status !== "archived" && stage !== "paid" && stage !== "lost");

/** Open jobs by one of their dates. */
const jobsBy = (dateToTake: typeof dateOf, visit: Visit) =>
  openJobs(visit)
    .flatMap((job) => {
      // A job without such a date is dropped here, so the sort below has a time for each one left.
      const date = dateToTake(job, visit);
      return date ? { ...date, job } : [];
    })
    .sort((a, b) => a.at - b.at);

/** Open jobs whose next date is on some days, counted from today: `0, 1` is today, `1, 2` tomorrow. */
function jobsOn(visit: Visit, from: number, until: number) {
  // Counted from midnight, not from now, so a job dated earlier today is still on today. The end
  // is left out: with `0, 1` a job at tomorrow's midnight belongs to tomorrow alone.
  const midnight = startOfDay(visit.now);
  const [first, end] = [addDays(midnight, from).getTime(), addDays(midnight, until).getTime()];
  return jobsBy(dateOf, visit).filter(({ at }) => at >= first && at < end);
}

/**
 * The words count all jobs but at most eight get a card: of twelve due, the text says twelve and
 * shows the eight soonest. The title also has to read well before ": nothing.", as in "Due this
 * week: nothing."
 */
const tell = (jobs: ReturnType<typeof jobsOn>, title: string, words: string): Answer => [
  use("search_jobs"),
  say(jobs.length ? words : `${title}: nothing.`),
  show(
    jobs.slice(0, 8).map(({ job, at }) => card(job, format(at, "EEE d MMM"))),
    title,
  ),
];

/**
 * Takes the days first and the question later, so one function gives the three answers below.
 */
const jobsDue =
  (from: number, until: number, title: string, when: string) =>
  ({ visit }: Asked): Answer => {
    const due = jobsOn(visit, from, until);
    return tell(due, title, `${due.length === 1 ? "1 job is" : `${due.length} jobs are`} due ${when}.`);
  };

export const jobsToday = jobsDue(0, 1, "On today", "today");
export const jobsTomorrow = jobsDue(1, 2, "Due tomorrow", "tomorrow");
export const jobsThisWeek = jobsDue(0, 7, "Due this week", "in the next seven days");

export function lateJobs({ visit }: Asked): Answer {
  const late = jobsBy(missedDateOf, visit);
  return tell(late, "Past their date", late.length === 1 ? "One job is late." : `${late.length} jobs are late.`);
}

/** Finds it; where it goes instead is the user's to pick. */
export function moveInstall({ visit }: Asked): Answer {
  // Only a job's next date is looked at, so an install tomorrow doesn't show while the job has
  // another date before it.
  const installs = jobsOn(visit, 1, 2).filter(({ key }) => key === "install_date");
  // Only an explicit false sends the user to the office; a role that leaves it out is told how to
  // move it.
  const how =
    visit.role.editJobs === false
      ? "Ask the office to move it."
      : "Open the job and tap its install day. The lines move with it.";
  return tell(installs, "Going up tomorrow", how);
}

export function whereIsIt({ text, jobId, visit }: Asked): Answer {
  // Takes the name out of the question: "Where's the café sign up to?" gives "café sign". An
  // ellipsis after a shortened name is dropped, or it would be searched for too.
  const [, words] = /where(?:'s| is) (?:the )?(.+?)…? up to/i.exec(text) ?? [];
  const [named, ...others] = words ? openJobs(visit).filter(({ name }) => matches(words, name)) : [];
  // An id wins over words. By words the job has to be the only match; with two, it asks which one
  // is meant.
  const job = jobId ? visit.see(entities, jobId) : others.length ? undefined : named;
  if (!job) return WHICH_JOB;
  return [use("open_past_job"), say(`It's at **${jobStage(job.stage)?.label ?? "no stage"}**.`), show([card(job)])];
}

/** Really moves it, if whoever asks may. */
export function moveOn({ jobId, visit }: Asked): Answer {
  const job = jobId && visit.see(entities, jobId);
  if (!job) return WHICH_JOB;
  // A job whose stage isn't in the list gives -1, and -1 + 1 is 0, so it moves to the first stage.
  const next = JOB_STAGES[JOB_STAGES.findIndex(({ key }) => key === job.stage) + 1];
  // Stages stand in order, and "lost" is never taken as the next step, even where it follows in
  // the list.
  if (!next || jobStage(job.stage)?.terminal || next.key === "lost")
    return [say(`${job.name} is at its last stage already.`)];
  try {
    stageCalls["jobs:act"]({ entityId: job._id, action: "change_status", stage: next.key }, visit);
  } catch (error) {
    // A refusal, for instance because the role may not do it, becomes the assistant's reply; other
    // errors go on to the caller.
    if (error instanceof Refusal) return [say(error.message)];
    throw error;
  }
  // The job was read before the move, so the new stage is named from `next`. The card needs only
  // id and name.
  return [use("move_job"), say(`Done: it's at **${next.label}** now.`), show([card(job)])];
}

/** Takes twenty seconds. */
export function goThroughJobs({ visit }: Asked): Answer {
  const jobs = openJobs(visit);
  const unstarted = jobs.filter(({ stage }) => stage === "enquiry" || stage === "quoting");
  // Undefined when each open job is past quoting; the sentence then ends after the count.
  const first = unstarted[0] && `${jobCode(codeParts(unstarted[0]))} ${unstarted[0].name}`.trim();
  return [
    use("search_jobs", 8_000),
    use("open_past_job", 11_400),
    say(
      `I went through all ${jobs.length} open jobs. ${unstarted.length} aren't quoted yet${first ? `, first of all ${first}` : ""}.`,
    ),
  ];
}
