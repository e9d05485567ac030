import type { IconName } from "@/platform/icon-name";

/** The icons that a process may have, in the order offered, with their glyphs. */
export const PROCESS_ICON_GLYPHS = {
  workflow: "git-network-outline",
  printer: "print-outline",
  scissors: "cut-outline",
  drill: "construct-outline",
  hammer: "hammer-outline",
  wrench: "build-outline",
  cog: "cog-outline",
  paintbrush: "brush-outline",
  "spray-can": "color-wand-outline",
  "paint-bucket": "color-fill-outline",
  layers: "layers-outline",
  ruler: "resize-outline",
  crop: "crop-outline",
  "pen-tool": "pencil-outline",
  sticker: "pricetag-outline",
  frame: "square-outline",
  box: "cube-outline",
  package: "archive-outline",
  truck: "car-outline",
  flame: "flame-outline",
  zap: "flash-outline",
  lightbulb: "bulb-outline",
  sun: "sunny-outline",
  droplet: "water-outline",
  wind: "cloud-outline",
  magnet: "magnet-outline",
  hand: "hand-left-outline",
  eye: "eye-outline",
  "clipboard-check": "clipboard-outline",
  shirt: "shirt-outline",
  signpost: "trail-sign-outline",
  sparkles: "sparkles-outline",
} as const satisfies Record<string, IconName>;
type ProcessIconName = keyof typeof PROCESS_ICON_GLYPHS;

/** The colours that a process may have, in the order offered. */
export const PROCESS_COLOR_HEX = {
  slate: "#64748B",
  red: "#EF4444",
  orange: "#F97316",
  amber: "#F59E0B",
  yellow: "#EAB308",
  green: "#22C55E",
  teal: "#14B8A6",
  sky: "#0EA5E9",
  blue: "#3B82F6",
  indigo: "#6366F1",
  violet: "#8B5CF6",
  pink: "#EC4899",
  rose: "#F43F5E",
} as const;
type ProcessColorName = keyof typeof PROCESS_COLOR_HEX;

export const PROCESS_ICON_NAMES = Object.keys(PROCESS_ICON_GLYPHS) as ProcessIconName[];
export const PROCESS_COLOR_NAMES = Object.keys(PROCESS_COLOR_HEX) as ProcessColorName[];

/** The icon to show for what a process holds, which may be nothing or one that is no longer offered. */
export const processIconName = (stored?: string | null): ProcessIconName =>
  PROCESS_ICON_NAMES.find((name) => name === stored) ?? "workflow";

export const processColorName = (stored?: string | null): ProcessColorName =>
  PROCESS_COLOR_NAMES.find((name) => name === stored) ?? "slate";
