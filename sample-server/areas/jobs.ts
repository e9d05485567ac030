import { differenceInCalendarDays } from "date-fns";
import type { jobsCalls } from "../../src/server-calls/jobs";
import type { Answers } from "../answers";
import { DAYS_IN_BIN, deletedJobs } from "../deleted-jobs";
import { copyCalls } from "./jobs/copies";

export const jobs: Answers<typeof jobsCalls> = {
  ...copyCalls,
  "jobs:deletedInfo": ({ entityId }, { list, role, now }) => {
    const [deleted] = list(deletedJobs, { jobId: entityId });
    const job = deleted?.records.find(({ _id }) => _id === entityId);
    if (!deleted || !job) return null;
    const daysLeft = DAYS_IN_BIN - differenceInCalendarDays(now, deleted.deletedAt);
    if (daysLeft < 0) return null;
    return {
      number: job.number,
      name: job.name,
      deletedAt: deleted.deletedAt,
      deletedBy: deleted.deletedBy,
      daysLeft,
      mayBringBack: Boolean(role.owner || role.admin),
      binId: deleted._id,
    };
  },
};
