import type { TimelineEntry } from "@/records/activity";

const HOUR = 3_600_000;

/** What was done alike and close together, newest first. It is called after its newest entry. */
export interface Alike {
  key: string;
  entries: TimelineEntry[];
}

export const firstWord = ({ summary = "" }: TimelineEntry): string =>
  summary.trim().split(/\s/)[0]?.toLowerCase() ?? "";

/** Steps are alike on one job; anything else where it begins with the same word and is about the same kind of record. */
function likeKey(entry: TimelineEntry): string {
  const { who, kind, job, record } = entry;
  const about = kind === "steps" ? [job?._id ?? record?._id] : [firstWord(entry), record?.kind];
  return JSON.stringify([who?._id, kind, ...about]);
}

/**
 * Folds the entries of one day. Others in between don't break a group, but an hour without anything of its kind ends it,
 * counted from its last entry.
 */
export function collapseSimilar(entries: readonly TimelineEntry[]): Alike[] {
  const groups: Alike[] = [];
  const newest = new Map<string, Alike>();
  for (const entry of entries) {
    const like = likeKey(entry);
    const group = newest.get(like);
    const last = group?.entries.at(-1);
    if (group && last && last.at - entry.at <= HOUR) group.entries.push(entry);
    else {
      const started = { key: entry._id, entries: [entry] };
      groups.push(started);
      newest.set(like, started);
    }
  }
  return groups;
}
