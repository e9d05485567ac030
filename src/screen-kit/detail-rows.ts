import { labelFor } from "@/records/attributes";
import type { AttributeDef, AttributeType, EntityAttributes } from "@/records/entities";
import type { Instant } from "@/records/time";
import { datesWords } from "@/screen-kit/days/day-words";
import { inDigits } from "@/words/counted";
import { keptDay, money } from "./words";

/** What the customer's own list says about a line. */
const CLIENT_KEYS: readonly string[] = [
  "client_status",
  "client_room",
  "client_supplier",
  "client_type",
  "client_delivered",
  "client_file_type",
  "client_notes",
  "client_sided",
];

/** Never listed: the app keeps them for itself or shows them elsewhere. */
const DETAILS_HIDDEN_KEYS: readonly string[] = [
  "item_groups",
  "group_key",
  "from_candidate",
  "route_materials",
  "steps_taken_off",
  "hold",
  "notes_for",
  "install_days",
  ...CLIENT_KEYS,
];

const isHidden = (key: string) => key.endsWith("_id") || key.startsWith("fm_") || DETAILS_HIDDEN_KEYS.includes(key);

const TYPED_TEXTS: readonly AttributeType[] = ["text", "longtext", "url", "email", "phone", "address"];

export interface DetailRow {
  key: string;
  label: string;
  words: string;
  type?: AttributeType;
  /** The value itself, when it is a text that can be typed anew. */
  text?: string;
}

/** The attributes worth showing: the ones that the business has named in their order, then the others. */
export function detailRows(
  attributes: EntityAttributes,
  shown: readonly string[],
  defs: readonly AttributeDef[] = [],
  now?: Instant,
): DetailRow[] {
  const place = new Map(defs.map(({ key }, index) => [key, index]));
  return Object.entries(attributes)
    .filter(([key]) => !shown.includes(key) && !isHidden(key))
    .flatMap(([key, value]): DetailRow[] => {
      const { label, type } = defs.find((def) => def.key === key) ?? {};
      const words = detailText(key, value, type, now);
      const isTyped = typeof value === "string" && (!type || TYPED_TEXTS.includes(type));
      return words ? [{ key, label: label || labelFor(key), words, type, text: isTyped ? value : undefined }] : [];
    })
    .sort((a, b) => (place.get(a.key) ?? defs.length) - (place.get(b.key) ?? defs.length));
}

const NAMED_LIKE_DATES = /(^|_)(date|day)(_|$)|_(at|on)$/;

/** An instant between 1973 and 2128, under a key that names a date. */
const isInstant = (key: string, value: unknown) =>
  typeof value === "number" && value > 1e11 && value < 5e12 && NAMED_LIKE_DATES.test(key);

/** The words for one attribute, or nothing when it holds none worth showing. */
export function detailText(key: string, value: unknown, type?: AttributeType, now?: Instant): string | undefined {
  if (typeof value === "boolean") return value ? "Yes" : "No";
  if (type === "dates" || isListOfDays(value)) return datesWords(value, now);
  if (Array.isArray(value)) return value.every(isPlain) ? value.join(", ") || undefined : undefined;
  if (!isPlain(value)) return undefined;
  if (type === "money" && typeof value === "number") return money(value, true);
  const text = typeof value === "number" ? inDigits(value, 6) : String(value).trim();
  const isDate = type === "date" || type === "datetime" || isInstant(key, value);
  return (isDate && keptDay(value, now)) || text || undefined;
}

const isPlain = (value: unknown) => typeof value === "string" || typeof value === "number";

const isListOfDays = (value: unknown) =>
  Array.isArray(value) &&
  value.length > 0 &&
  value.every((entry) => typeof entry === "object" && entry !== null && "day" in entry);
