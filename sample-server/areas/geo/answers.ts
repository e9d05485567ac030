import type { geoCalls } from "../../../src/server-calls/geo";
import { type Answers, Refusal } from "../../engine/answers";
import { org } from "../orgs/tables";

const AT_ONCE = 25;

export const geo: Answers<typeof geoCalls> = {
  "geo:travelTimes": ({ to }, { see, now }) => {
    if (to.length > AT_ONCE) throw new Refusal(400, `Ask for ${AT_ONCE} places at a time.`);
    return {
      from: see(org, "org")?.address,
      times: Object.fromEntries(to.map((place) => [place, driveTo(place, now)])),
    };
  },
};

/** The same place is always as far away; the traffic changes from hour to hour. Only places with a number are found. */
function driveTo(place: string, now: number) {
  if (!/\d/.test(place)) return null;
  const km = 2 + (sum(place) % 430) / 10;
  const usualMinutes = Math.round(6 + km * 1.3);
  const traffic = sum(place + new Date(now).getHours()) % 3;
  return { km, usualMinutes, minutes: usualMinutes + Math.round((usualMinutes * traffic) / 5), checkedAt: now };
}

const sum = (text: string) => [...text].reduce((total, letter) => (total * 31 + letter.charCodeAt(0)) % 100_003, 7);
