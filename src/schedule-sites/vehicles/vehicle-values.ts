import type { Vehicle } from "@/records/vehicles";
import type { ArgsOf } from "@/server-calls/all-calls";
import { fromNumber, toNumber } from "../site-fields/number-field";

/** The sizes of a vehicle, in the order of the form. */
export const SIZE_FIELDS = [
  {
    key: "height_mm",
    label: "Outside height",
    unit: "mm",
    hint: "Including roof racks: that's what a car park or dock checks",
  },
  { key: "length_mm", label: "Length", unit: "mm" },
  { key: "width_mm", label: "Width", unit: "mm" },
  { key: "gross_kg", label: "Gross weight", unit: "kg" },
  { key: "load_length_mm", label: "Load space length", unit: "mm" },
  { key: "load_width_mm", label: "Load space width", unit: "mm" },
  { key: "load_height_mm", label: "Load space height", unit: "mm" },
] as const satisfies { key: keyof Vehicle; label: string; unit: string; hint?: string }[];

type SizeKey = (typeof SIZE_FIELDS)[number]["key"];

/** What stands on the form of a vehicle; sizes as they are typed. */
export interface VehicleValues extends Record<SizeKey, string> {
  name: string;
  rego: string;
  vehicle_type: string;
  notes: string;
  tail_lift?: boolean;
  /** Their user ids. */
  drivers: string[];
}

const sizes = <Value>(read: (key: SizeKey) => Value) =>
  Object.fromEntries(SIZE_FIELDS.map(({ key }) => [key, read(key)])) as Record<SizeKey, Value>;

export const valuesOf = (vehicle?: Vehicle): VehicleValues => ({
  name: vehicle?.name ?? "",
  rego: vehicle?.rego ?? "",
  vehicle_type: vehicle?.vehicle_type ?? "van",
  notes: vehicle?.notes ?? "",
  tail_lift: vehicle?.tail_lift,
  drivers: vehicle?.drivers?.map(({ userId }) => userId) ?? [],
  ...sizes((key) => fromNumber(vehicle?.[key])),
});

export const toSend = (values: VehicleValues): ArgsOf<"venueSite:saveVehicle"> => ({
  name: values.name.trim(),
  rego: values.rego.trim() || null,
  vehicle_type: values.vehicle_type,
  notes: values.notes.trim() || null,
  tail_lift: values.tail_lift ?? null,
  drivers: values.drivers,
  ...sizes((key) => toNumber(values[key]) ?? null),
});
