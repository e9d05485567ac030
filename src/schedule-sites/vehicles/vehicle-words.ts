import { metres } from "@/records/site-words";
import { SOMEONE } from "@/records/staff";
import { type Vehicle, vehicleText, vehicleTypeLabel } from "@/records/vehicles";
import { unbroken } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** "White van  DKF 42B". */
export const vehicleTitle = ({ name, rego }: Vehicle): string =>
  joined([name || "Vehicle", rego && unbroken(rego)], "  ");

/** What a vehicle is, what it takes and who drives it, each on a line. */
export function vehicleLines(vehicle: Vehicle): string {
  const { vehicle_type, load_length_mm: load, drivers = [], notes } = vehicle;
  const names = drivers.map(({ name }) => name || SOMEONE).join(", ");
  return joined(
    [
      vehicleTypeLabel(vehicle_type),
      vehicleText(vehicle),
      load && `load space ${metres(load)} long`,
      names ? `Driven by ${names}` : "No drivers picked",
      notes,
    ],
    "\n",
  );
}
