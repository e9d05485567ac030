import { canBeOverdue } from "../../../src/records/status-words";
import { dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { waitingApprovals } from "../agent/approvals";
import { goesOn } from "../agent/follow-ups";
import { entities } from "../entities/tables";
import { threads } from "../inbox/tables";
import { bookedInstall } from "../reports/installs";
import type { StoredAlert } from "./tables";

type Check = (alert: StoredAlert, visit: Visit) => boolean;

/** The install that an alert is about, as long as it stands on that day and the day isn't over. */
function installOf(alert: StoredAlert, visit: Visit) {
  if (!alert.day || alert.day < dayOf(new Date(visit.now))) return undefined;
  const job = visit.see(entities, alert.projectId ?? "");
  const install = job && canBeOverdue(job) ? bookedInstall(job, visit) : undefined;
  return install && dayOf(new Date(install.at)) === alert.day ? install : undefined;
}

/** By the kind of alert, whether what it tells of still needs somebody. */
const CHECKS: Record<string, Check> = {
  approval: ({ about }, visit) => waitingApprovals(visit).some(({ _id }) => _id === about),
  mail: ({ about = "" }, visit) =>
    visit.see(threads, about)?.state === "waiting_on_us" && goesOn({ threadId: about }, visit),
  install: (alert, visit) => installOf(alert, visit) !== undefined,
  unready: (alert, visit) => {
    const { installed = 0, lines = 0 } = installOf(alert, visit) ?? {};
    return installed < lines;
  },
};

export const isStillOpen: Check = (alert, visit) => CHECKS[alert.kind ?? ""]?.(alert, visit) ?? true;
