import type { IconName } from "@/platform/icon-name";

/** The icons that a type of date may use. */
const JOB_DATE_ICONS = {
  hammer: "hammer-outline",
  takedown: "arrow-down-circle-outline",
  store: "storefront-outline",
  truck: "car-outline",
  party: "sparkles-outline",
  clock: "time-outline",
  palette: "color-palette-outline",
  calendar: "calendar-outline",
  flag: "flag-outline",
  check: "clipboard-outline",
  pin: "location-outline",
  people: "people-outline",
  megaphone: "megaphone-outline",
  package: "cube-outline",
  wrench: "construct-outline",
  document: "document-text-outline",
  alarm: "alarm-outline",
  building: "business-outline",
  camera: "camera-outline",
  star: "star-outline",
} as const satisfies Record<string, IconName>;

const JOB_DATE_COLOURS = {
  sky: "#0284c7",
  teal: "#0d9488",
  emerald: "#059669",
  amber: "#d97706",
  orange: "#ea580c",
  rose: "#e11d48",
  pink: "#db2777",
  violet: "#7c3aed",
  indigo: "#4f46e5",
  slate: "#475569",
} as const;

const named = <Value>(table: Record<string, Value>, name: string | undefined) =>
  name !== undefined && Object.hasOwn(table, name) ? table[name] : undefined;

/** The glyph and colour of a type, also of one that this version of the app doesn't know. */
export const lookOf = (type?: { icon: string; colour: string }): { icon: IconName; color: string } => ({
  icon: named<IconName>(JOB_DATE_ICONS, type?.icon) ?? JOB_DATE_ICONS.calendar,
  color: named<string>(JOB_DATE_COLOURS, type?.colour) ?? JOB_DATE_COLOURS.sky,
});
