import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import { format } from "date-fns/format";
import { parseISO } from "date-fns/parseISO";
import { startOfDay } from "date-fns/startOfDay";
import type { Visit } from "../../engine/store";
import { certificateAnswers } from "../venue-site/certificates";
import { alerts, type StoredAlert } from "./tables";

/** How many days ahead somebody hears that a certificate of theirs runs out. */
const AHEAD = 30;

/** An alert for each of the user's certificates that runs out soon and isn't renewed, with what they have done about it. */
export function endingCertificates(visit: Visit): StoredAlert[] {
  const { _id: userId } = visit.staff;
  const mine = certificateAnswers["venueSite:inductions"]({ userId }, visit);
  return mine.flatMap(({ _id: certificateId, name, expiresOn, current }) => {
    if (!expiresOn || !current || differenceInCalendarDays(parseISO(expiresOn), visit.now) > AHEAD) return [];
    if (mine.some((other) => other.name === name && (!other.expiresOn || other.expiresOn > expiresOn))) return [];
    const _id = `alert-${certificateId}`;
    return {
      ...visit.see(alerts, _id),
      _id,
      severity: "warning",
      title: `Your certificate “${name}” runs out on ${format(parseISO(expiresOn), "EEE d MMM")}`,
      kind: "certificate",
      staffId: userId,
      lastSeenAt: startOfDay(visit.now).getTime(),
    };
  });
}
