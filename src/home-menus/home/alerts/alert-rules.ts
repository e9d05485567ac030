import type { Alert } from "@/records/alerts";
import { linkedRecords } from "@/records/record-links";
import { SOMEONE } from "@/records/staff";
import type { Instant } from "@/records/time";
import { ago } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** Alerts that stand under one heading. */
export interface AlertGroup {
  key: string;
  title: string;
  alerts: Alert[];
  seeAll?: string;
}

const newest = (alerts: readonly Alert[]) => Math.max(...alerts.map(({ lastSeenAt = 0 }) => lastSeenAt));

/** Single alerts first, as they come; then those that are alike, the most of them first. */
export function grouped(alerts: readonly Alert[]): (Alert | AlertGroup)[] {
  const groups = new Map<string, Alert[]>();
  for (const alert of alerts) if (alert.group) groups.set(alert.group, [...(groups.get(alert.group) ?? []), alert]);
  const sorted = [...groups].sort(([, one], [, other]) => other.length - one.length || newest(other) - newest(one));
  return [
    ...alerts.filter(({ group }) => !group),
    ...sorted.flatMap(([key, alike]): (Alert | AlertGroup)[] => {
      const [first] = alike;
      if (!first || alike.length === 1) return alike;
      const title = `${alike.length} ${first.groupMany || "alerts like this"}`;
      return [{ key, title, alerts: alike, seeAll: first.groupSeeAll?.label }];
    }),
  ];
}

export const NO_TITLE = "No title";

/** A title without what its group says already. */
export const shortTitle = (title = NO_TITLE): string =>
  title.replace(/ is past its .+ date$/, "").replace(/ installs .+ and isn't ready$/, "");

const whoFor = ({ forMe, why, forWho }: Alert) => (forMe ? why || "For you" : forWho || "For the team");

export const aboutAlert = (alert: Alert, now: Instant): string =>
  joined([
    whoFor(alert),
    alert.lastSeenAt !== undefined && ago(alert.lastSeenAt, now),
    (alert.seenCount ?? 0) > 1 && `asked ${alert.seenCount} times`,
  ]);

/** Who looks after an alert. */
export function heldWords({ claimedBy, claimedName, claimedAt }: Alert, me: string | undefined, now: Instant) {
  if (!claimedBy) return undefined;
  const who = claimedBy === me ? "You have it" : `${claimedName || SOMEONE} has it`;
  return claimedAt !== undefined ? `${who} · since ${ago(claimedAt, now)}` : who;
}

export function aboutGroup({ alerts }: AlertGroup): string {
  const areMine = alerts.every(({ forMe }) => forMe);
  const said = new Set(alerts.map(({ why, forWho }) => (areMine ? why : forWho)).filter(Boolean));
  const [only] = said;
  const who = said.size === 1 ? only : areMine ? "For you" : "For the team";
  const titles = alerts.slice(0, 3).map(({ title }) => shortTitle(title));
  const more = alerts.length > 3 ? ` and ${alerts.length - 3} more` : "";
  return `${who} · ${titles.join(", ")}${more}`;
}

/** What an alert is about: an e-mail, a job, a request. */
export function linksOf({ body = "", projectId, requestId }: Alert) {
  const [, threadId] = /\/app\/inbox\/(thr_[A-Za-z0-9]+)/.exec(body) ?? [];
  const job = linkedRecords(body).find(({ kind }) => kind === "project");
  return { threadId, jobId: projectId ?? job?.id, jobName: job?.label, requestId };
}

/** What a toast says of alerts that were put off. */
export const putOffWords = (words: string | undefined, isForAll: boolean): string =>
  `Off your Home till ${(words || "later").replace(/^at /, "")}.${isForAll ? " The team still sees it." : ""}`;
