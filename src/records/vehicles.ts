import { joined } from "@/words/joined";
import { kilograms, metres } from "./site-words";

/** The types of a vehicle, in the order offered. */
export const VEHICLE_TYPES = [
  { key: "van", label: "Van" },
  { key: "ute", label: "Ute" },
  { key: "truck", label: "Truck" },
  { key: "trailer", label: "Trailer" },
  { key: "car", label: "Car" },
  { key: "other", label: "Other" },
] as const;

/** A vehicle of the business, with the sizes that decide whether it clears a dock. */
export interface Vehicle {
  _id: string;
  name: string;
  rego?: string;
  vehicle_type?: string;
  notes?: string;
  /** With its roof racks. */
  height_mm?: number;
  length_mm?: number;
  width_mm?: number;
  gross_kg?: number;
  load_length_mm?: number;
  load_width_mm?: number;
  load_height_mm?: number;
  /** Missing while nobody has said. */
  tail_lift?: boolean;
  drivers?: { userId: string; name?: string }[];
}

type VehicleType = (typeof VEHICLE_TYPES)[number]["key"];

const typeOf = (key?: string | null) => VEHICLE_TYPES.find((type) => type.key === key);

export const vehicleTypeLabel = (key?: string): string => typeOf(key)?.label ?? "Van";

/** A text as a type, when it is one. */
export const vehicleTypeOf = (text?: string | null): VehicleType | undefined => typeOf(text)?.key;

/** "2.51 m high · 5.31 m long · 3,000 kg · tail lift". */
export function vehicleText({ height_mm, length_mm, gross_kg, tail_lift }: Partial<Vehicle>): string {
  const clauses = [
    height_mm ? `${metres(height_mm)} high` : "No height yet",
    length_mm && `${metres(length_mm)} long`,
    gross_kg && kilograms(gross_kg),
    tail_lift === true && "tail lift",
    tail_lift === false && "no tail lift",
  ];
  return joined(clauses);
}
