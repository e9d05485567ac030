import { format } from "date-fns/format";
import type { Alert } from "../../../src/records/alerts";
import type { checksCalls } from "../../../src/server-calls/checks";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { BACK_AT } from "../put-off";
import { endingCertificates } from "./ending-certificates";
import { lateJobs } from "./late-jobs";
import { isStillOpen } from "./still-open";
import { alerts, type StoredAlert } from "./tables";

export const checksAnswers: Answers<typeof checksCalls> = {
  "checks:listAlerts": (_args, visit) => openAlerts(visit),

  "checks:claimAlert": ({ alertId, claim }, visit) => claimAlerts([alertId], claim, visit),
  "checks:claimMany": ({ alertIds, claim }, visit) => claimAlerts(alertIds, claim, visit),

  "checks:snoozeAlert": ({ alertIds, until }, visit) => {
    const end = until && BACK_AT[until](visit.now);
    note(alertIds, visit, ({ snoozed }) => ({
      snoozed: { ...snoozed, [visit.staff._id]: end ? end.getTime() : 0 },
    }));
    return end ? { words: `at ${format(end, "h:mm aaa 'on' EEEE")}` } : {};
  },
};

/** These follow from what the business keeps. The table has only what somebody did about them. */
const workedOut = (visit: Visit): StoredAlert[] => [...lateJobs(visit), ...endingCertificates(visit)];
const WORKED_OUT = ["late", "certificate"];

/** What somebody has on their Home and their Feed. */
export const openAlerts = (visit: Visit): Alert[] =>
  [...visit.list(alerts).filter(({ kind = "" }) => !WORKED_OUT.includes(kind)), ...workedOut(visit)]
    .filter((alert) => {
      const { staffId, snoozed, claimedBy, claimedAt = 0, lastSeenAt = 0 } = alert;
      const isMine = !staffId || staffId === visit.staff._id;
      // One that was taken on is off for everybody. Once it is raised again, the others see who has it.
      const isTaken = claimedBy === visit.staff._id || claimedAt > lastSeenAt;
      const isOff = isTaken || (snoozed?.[visit.staff._id] ?? 0) > visit.now;
      return isMine && !isOff && isStillOpen(alert, visit);
    })
    .map(({ staffId, snoozed: _snoozed, about: _about, day: _day, ...alert }) => ({
      ...alert,
      forMe: staffId !== undefined,
    }));

function claimAlerts(alertIds: string[], claim: boolean, visit: Visit): void {
  refuseUnlessRunsJobs(visit, "to take this on");
  const { staff, now } = visit;
  const held = { claimedBy: staff._id, claimedName: staff.name, claimedAt: now };
  const free = { claimedBy: undefined, claimedName: undefined, claimedAt: undefined };
  note(alertIds, visit, () => (claim ? held : free));
}

/** Keeps what somebody does about alerts; one that is worked out is only kept from then on. */
function note(alertIds: string[], visit: Visit, noted: (alert: StoredAlert) => Partial<StoredAlert>): void {
  const found = workedOut(visit);
  visit.quietly(({ get, add }) => {
    for (const id of alertIds) {
      const alert = found.find(({ _id }) => _id === id) ?? get(alerts, id);
      add(alerts, { ...alert, ...noted(alert) });
    }
  });
}
