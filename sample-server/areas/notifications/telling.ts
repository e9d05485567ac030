import type { Notification } from "../../../src/records/notifications";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { kindsHeardBy } from "./hearing-of-roles";
import { told } from "./tables";

type News = Omit<Notification, "_id" | "who" | "at" | "read" | "kind"> & { kind: string };

/** Puts what somebody has done on the lists of their colleagues, as far as their roles hear of it. */
export function tell(whom: string[], news: News, visit: Visit): void {
  const { staff, now, quietly } = visit;
  const hears = (staffId: string) => kindsHeardBy(staffId, visit)?.includes(news.kind) ?? true;
  quietly(({ add }) => {
    for (const staffId of new Set(whom))
      if (staffId !== staff._id && hears(staffId))
        add(told, { ...news, staffId, who: staff.name, at: now, read: false });
  });
}

/** Whoever is put on a date or an event hears of it, and so does whoever is taken off. */
export function tellWhoIsOn(
  { title, before = [], after = [] }: { title: string; before?: string[]; after?: string[] },
  news: Omit<News, "summary">,
  visit: Visit,
): void {
  const added = after.filter((userId) => !before.includes(userId));
  const left = before.filter((userId) => !after.includes(userId));
  tell(added, { ...news, summary: `put you on “${title}”` }, visit);
  tell(left, { ...news, summary: `took you off “${title}”` }, visit);
}

/** Which job a notification is about. What it is called is said when the notification is read. */
export const aboutJob = ({ _id }: Pick<StoredEntity, "_id">): Pick<News, "jobId" | "href"> => ({
  jobId: _id,
  href: `/app/projects/${_id}`,
});
