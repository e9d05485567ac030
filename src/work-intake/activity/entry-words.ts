import type { Href } from "expo-router";
import { screenFor } from "@/app-frame/opening/web-links";
import { ACTIVITY_KINDS, type TimelineEntry } from "@/records/activity";
import { SOMEONE } from "@/records/staff";
import { clock } from "@/screen-kit/words";
import { joined } from "@/words/joined";
import { type Alike, firstWord } from "./like-entries";

/** What stands before the name of a changed record; a line goes by its name alone. */
const RECORD_WORDS = new Map([
  ["task", "Task"],
  ["company", "Company"],
  ["person", "Person"],
  ["template", "Product"],
  ["product", "Product"],
  ["stream", "Stream"],
  ["file", "File"],
  ["process", "Process"],
  ["material", "Material"],
]);

/** The words after which a summary reads on from somebody's name. */
const LEAD_VERBS = [
  "Added Changed Renamed Cleared Set Removed Edited Started Opened Moved Marked Created Saved Updated Archived",
  "Unarchived Linked Unlinked Merged Posted Resolved Recorded Raised Dismissed Converted Shared Stopped Revoked Resent",
  "Deleted Reacted Ticked Assigned Decided Asked Filed Took Auto Accepted Commented Uploaded Restored Voided Drafted",
  "Snoozed Completed Cancelled Rescheduled Defined Submitted Approved Declined Sent Scheduled Issued Rotated Pinned",
  "Unpinned Reset Applied Reviewed Unticked Put Held Grouped Brought Made Wrote Broke",
]
  .join(" ")
  .split(" ");
const READS_ON = new RegExp(`^(${LEAD_VERBS.join("|")})\\b`);

const kindOf = ({ kind }: TimelineEntry) => ACTIVITY_KINDS.find(({ key }) => key === kind);

/** The colour of its dot; none for a kind that the app doesn't know. */
export const colourOf = (entry: TimelineEntry): string | undefined => kindOf(entry)?.color;

/** "Ann added 3 lines". */
function entryTitle({ who, summary = "" }: TimelineEntry): string {
  const said = READS_ON.test(summary) ? summary.charAt(0).toLowerCase() + summary.slice(1) : summary;
  return `${who?.name || SOMEONE} ${said}`;
}

const jobWords = ({ job }: TimelineEntry): string => joined([job?.code, job?.name], " ");

function recordWords({ record, job }: TimelineEntry): string | undefined {
  if (!record || record.kind === "project") return undefined;
  const named = joined([RECORD_WORDS.get(record.kind), record.name || "Untitled"], " ");
  return job ? `${named} →` : named;
}

/** What made the assistant or the server do it; nothing for what a person did. */
function causeWords({ who, askedBy, because }: TimelineEntry): string | undefined {
  if (who?.kind !== "assistant" && who?.kind !== "system") return undefined;
  if (askedBy) return `For ${askedBy.name || SOMEONE}, who asked the assistant`;
  if (!because) return "Automatic";
  const { name, email } = because;
  return `Automatic, after an email from ${name ? `${name} (${email})` : email}`;
}

const timeOf = ({ at }: TimelineEntry): string => clock(new Date(at));

export const entryWords = (entry: TimelineEntry) => ({
  title: entryTitle(entry),
  subtitle: joined([recordWords(entry), entry.thread?.subject, jobWords(entry)], " "),
  meta: causeWords(entry),
  time: timeOf(entry),
});

/** What a line opens, if it opens anything. */
export function targetOf({ record, job, thread, because }: TimelineEntry): Href | undefined {
  const threadId = thread?._id ?? because?.threadId;
  return (
    screenFor(record?.href) ??
    (job && { pathname: "/jobs/[id]", params: { id: job._id } }) ??
    (threadId ? { pathname: "/inbox/[id]", params: { id: threadId } } : undefined)
  );
}

/** "Mei ticked Cut, and 3 more like this", of several entries. */
export function groupWords({ entries }: Alike) {
  const [first, ...others] = entries;
  const last = others.at(-1);
  if (!first || !last) return undefined;
  const isSame = others.every((other) => firstWord(other) === firstWord(first));
  const noun = first.kind === "steps" ? "step changes" : (kindOf(first)?.label.toLowerCase() ?? "changes");
  const [from, to] = [timeOf(last), timeOf(first)];
  return {
    title: `${entryTitle(first)}, and ${others.length} more${isSame ? " like this" : ""}`,
    subtitle: `${entries.length} ${noun}${jobsWords(entries)}`,
    time: from === to ? to : `${from}–${to}`,
  };
}

function jobsWords(entries: TimelineEntry[]): string {
  const jobs = new Set(entries.flatMap(({ job }) => job?._id ?? []));
  if (jobs.size > 1) return ` across ${jobs.size} jobs`;
  const [first] = entries;
  return first?.job ? ` on ${jobWords(first)}` : "";
}
