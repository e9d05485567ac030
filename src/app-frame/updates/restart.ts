import { isTapHandled } from "@/app-frame/opening/handled-taps";
import { isOutage } from "@/app-frame/reading/query-cache";
import { rpc } from "@/app-frame/server/server-client";
import { within } from "@/app-frame/server/time-limit";
import { isAway } from "@/platform/app-state";
import { lastTap } from "@/platform/notifications";
import { isWorkUnderWay } from "@/platform/work-under-way";

/** Whether a restart would lose neither work nor a notification that was tapped and hasn't been followed yet. */
export function mayRestart(): boolean {
  const tap = lastTap();
  return !isWorkUnderWay() && (!tap || isTapHandled(tap.notificationId));
}

/**
 * Begins the scripts anew, unless something would be lost. All that was looked up goes with the old ones, and has to be read
 * again: so not while the server is out of reach. Tells whether they begin.
 *
 * @param isStillWanted Asked again once the server has answered.
 */
export async function restart(begin: () => Promise<void>, isStillWanted = () => true): Promise<boolean> {
  if (!mayRestart() || !(await doesServerAnswer()) || isAway() || !mayRestart() || !isStillWanted()) return false;
  await begin();
  return true;
}

const ANSWERS_WITHIN = 3_000;

async function doesServerAnswer(): Promise<boolean> {
  const askedAt = Date.now();
  const answering = rpc("query", "live:state").then(
    () => true,
    (error) => !isOutage(error),
  );
  // An app that was left meanwhile has stood still, and hears only now what was so then.
  return !!(await within(ANSWERS_WITHIN, answering)) && Date.now() - askedAt < ANSWERS_WITHIN;
}
