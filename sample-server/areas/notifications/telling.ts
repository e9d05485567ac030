import type { Notification } from "../../../src/records/notifications";
import { jobCode } from "../../../src/records/status-words";
import type { Visit } from "../../engine/store";
import { codeParts } from "../entities/jobs";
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

/** What a notification says of its job. */
export const aboutJob = (job: StoredEntity): Pick<News, "jobId" | "jobCode" | "jobName" | "href"> => ({
  jobId: job._id,
  jobCode: jobCode(codeParts(job)) || undefined,
  jobName: job.name,
  href: `/app/projects/${job._id}`,
});
