import type { Notification } from "../../../src/records/notifications";
import type { Visit } from "../../engine/store";
import type { StoredEntity } from "../entities/rows";
import { told } from "./tables";

type News = Omit<Notification, "_id" | "who" | "at" | "read">;

/** Puts what somebody has done on the lists of their colleagues. */
export function tell(whom: string[], news: News, { staff, now, quietly }: Visit): void {
  quietly(({ add }) => {
    for (const staffId of new Set(whom))
      if (staffId !== staff._id) add(told, { ...news, staffId, who: staff.name, at: now, read: false });
  });
}

/** Which job a notification is about. What it is called is said when the notification is read. */
export const aboutJob = ({ _id }: StoredEntity): Pick<News, "jobId" | "href"> => ({
  jobId: _id,
  href: `/app/projects/${_id}`,
});
