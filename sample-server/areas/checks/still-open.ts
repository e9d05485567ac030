import { startOfDay } from "date-fns";
import { dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { approvals } from "../agent/tables";
import { dateOf } from "../entities/jobs";
import { entities } from "../entities/tables";
import { threads } from "../inbox/tables";
import { bookedInstall } from "../reports/installs";
import type { StoredAlert } from "./tables";

type Check = (alert: StoredAlert, visit: Visit) => boolean;

const UNTIL_MADE = ["enquiry", "quoting", "quote_sent", "in_progress"];

const jobOf = ({ projectId = "" }: StoredAlert, { see }: Visit) => {
  const job = see(entities, projectId);
  return job?.status === "archived" || !UNTIL_MADE.includes(job?.stage ?? "") ? undefined : job;
};

/** The install that an alert is about, as long as it is still to come on that day. */
function installOf(alert: StoredAlert, visit: Visit) {
  const job = jobOf(alert, visit);
  const install = job && bookedInstall(job, visit);
  return install && dayOf(new Date(install.at)) === alert.day ? install : undefined;
}

/** By the kind of alert, whether what it tells of still needs somebody. */
const CHECKS: Record<string, Check> = {
  approval: ({ about = "" }, { see }) => !see(approvals, about)?.isDecided,
  mail: ({ about = "" }, { see }) => see(threads, about)?.state === "waiting_on_us",
  late: (alert, visit) => {
    const job = jobOf(alert, visit);
    const date = job && dateOf(job, visit.now);
    return date !== undefined && date.at < startOfDay(visit.now).getTime();
  },
  install: (alert, visit) => installOf(alert, visit) !== undefined,
  unready: (alert, visit) => {
    const { installed = 0, lines = 0 } = installOf(alert, visit) ?? {};
    return installed < lines;
  },
};

export const isStillOpen: Check = (alert, visit) => CHECKS[alert.kind ?? ""]?.(alert, visit) ?? true;
