import { addDays } from "date-fns/addDays";
import { endOfDay } from "date-fns/endOfDay";
import type { BookedInstall } from "@/records/install-days";
import { jobDateHere } from "@/records/kept-days";
import type { Instant } from "@/records/time";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { keptDay } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** Today's installs with those that were missed, the next seven days', and the rest, each as the server sorted them. */
export function installSections(installs: BookedInstall[], now: Instant) {
  const tonight = endOfDay(now).getTime();
  const inAWeek = addDays(now, 7).getTime();
  const those = (isIn: (at: Instant) => boolean) => installs.filter(({ at }) => isIn(jobDateHere(at)));
  const sections = [
    { title: "Today", installs: those((at) => at <= tonight) },
    { title: "This week", installs: those((at) => at > tonight && at < inAWeek) },
    { title: "Later", installs: those((at) => at > tonight && at >= inAWeek) },
  ];
  return sections.filter((section) => section.installs.length > 0);
}

/** "Thu 6 Mar · 2 of 5 ready · JP1042 · Brightwater Cafe". */
export const aboutInstall = ({ at, lines, installed = 0, code, customer }: BookedInstall, now: Instant): string =>
  joined([keptDay(at, now), !!lines && `${installed} of ${lines} ready`, code, customer]);

/** Where the van goes and whom to ring there, as far as that is known. */
export function reachInstall({ site, contacts = [] }: BookedInstall) {
  return {
    address: placeLine(site ?? ""),
    toCall: contacts.find(({ mobile }) => mobile?.trim()),
  };
}
