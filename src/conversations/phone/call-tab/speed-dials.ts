import type { IconName } from "@/platform/icon-name";
import type { PhoneRecent } from "../recents";

interface SpeedDial {
  ask: string;
  icon: IconName;
}

/** Four questions to call with; one is about the job that the last calls were about. */
export function speedDials(recents: PhoneRecent[]): SpeedDial[] {
  const job = recents.map((recent) => recent.kind === "call" && recent.call.jobs?.[0]?.label).find(Boolean);
  return [
    { ask: "What's on today?", icon: "today-outline" },
    { ask: "What's due tomorrow?", icon: "calendar-outline" },
    job
      ? { ask: `Where's ${spokenName(job)} up to?`, icon: "location-outline" }
      : { ask: "What's slipping this week?", icon: "alert-circle-outline" },
    { ask: "Move tomorrow's install", icon: "car-outline" },
  ];
}

/** A job's name without its code, as short as one would say it. */
function spokenName(label: string): string {
  const name = label.replace(/^[A-Z]{0,4}\d+[A-Z]?\s+/, "").trim() || label.trim();
  const words = name.split(/\s+/);
  return words.length > 4 ? `${words.slice(0, 4).join(" ")}…` : name;
}
