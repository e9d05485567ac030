import { roundToNearestHours } from "date-fns/roundToNearestHours";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { Instant } from "@/records/time";

export const openEvent = (id: string): void => openScreen("/calendar-event", { id });

/** Opens the form for a new event that starts at this moment. */
export const openNewEvent = (at: Instant): void => openScreen("/calendar-event", { date: String(at) });

/** The next full hour on the phone's clock, or this one when it has only just begun. */
export const nextFullHour = (now: Instant): Instant => roundToNearestHours(now, { roundingMethod: "ceil" }).getTime();
