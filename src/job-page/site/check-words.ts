import type { IconName } from "@/platform/icon-name";
import type { InductedPerson, JobSiteCheck, SiteFinding, VehicleForSite } from "@/records/job-site-check";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { dayText } from "@/screen-kit/days/day-words";
import type { Palette } from "@/screen-kit/theme-tokens";
import { joined } from "@/words/joined";

interface CheckRow {
  title: string;
  subtitle?: string;
  icon: IconName;
  colour: keyof Palette;
}

const LEVELS: Record<string, Pick<CheckRow, "icon" | "colour">> = {
  stop: { icon: "alert-circle", colour: "danger" },
  warn: { icon: "warning", colour: "warning" },
};
const NOTE = { icon: "information-circle", colour: "muted" } as const;

const NOTHING_IN_THE_WAY: CheckRow = {
  title: "Nothing stands in the way",
  subtitle: "From what's known about the venue, the vehicle and the lines",
  icon: "checkmark-circle",
  colour: "primary",
};

export const checkRows = (checks: SiteFinding[]): CheckRow[] =>
  checks.length === 0
    ? [NOTHING_IN_THE_WAY]
    : checks.map(({ what, todo, level }) => ({ title: what, subtitle: todo, ...(LEVELS[level] ?? NOTE) }));

export const checkTitle = ({ venue, zone }: Pick<JobSiteCheck, "venue" | "zone">) =>
  `Before the day · ${joined([zone?.name, venue.name], ", ")}`;

const dockWords = ({ fits, why }: VehicleForSite) => (fits ? "Clears the dock" : why.join("; "));

/** Which vehicle goes, and whether it gets in. */
export function vehicleWords({ vehicles, vehicleId }: Pick<JobSiteCheck, "vehicles" | "vehicleId">, runJobs: boolean) {
  const picked = vehicles.find(({ _id }) => _id === vehicleId);
  if (picked) return { title: `Vehicle: ${picked.name}`, subtitle: dockWords(picked) };
  const title = runJobs ? "Pick the vehicle" : "No vehicle picked yet";
  if (vehicles.length === 0) return { title, subtitle: "No vehicles yet. They're added under More → Vehicles." };
  if (runJobs) return { title, subtitle: "So the dock's height, length and weight limit can be checked" };
  const each = vehicles.map((vehicle) => `${vehicle.name}: ${vehicle.fits ? "clears the dock" : dockWords(vehicle)}`);
  return { title, subtitle: each.join("\n") };
}

const NOT_PICKED = "none";

export function vehicleOptions({ vehicles, vehicleId }: Pick<JobSiteCheck, "vehicles" | "vehicleId">): ChooserOption[] {
  const options = vehicles.map((vehicle) => ({
    key: vehicle._id,
    label: vehicle.name,
    subtitle: dockWords(vehicle),
    current: vehicle._id === vehicleId,
  }));
  return vehicleId ? [...options, { key: NOT_PICKED, label: "Not picked yet" }] : options;
}

/** The vehicle that was picked from the options; null for none. */
export const pickedVehicle = (key: string): string | null => (key === NOT_PICKED ? null : key);

export const inductedWords = (people: InductedPerson[]): string =>
  people.map(inductedPerson).join(", ") || "Nobody yet. Add yours under More → My certificates.";

function inductedPerson({ name, current, expiresOn }: InductedPerson): string {
  const day = dayText(expiresOn);
  if (!current) return day ? `${name} (ran out ${day})` : `${name} (ran out)`;
  return day ? `${name} (to ${day})` : name;
}
