interface WallpaperPreset {
  key: string;
  name: string;
  /** From dark to light; missing for the theme's own background. */
  colours?: readonly string[];
}

export type Wallpaper =
  | { kind: "preset"; key: string }
  /** `dim` is how much black lies over it, from 0 to 1. */
  | { kind: "photo"; uri: string; dim: number; soft?: true };

const HARBOUR: WallpaperPreset = { key: "harbour", name: "Harbour", colours: ["#0B1F4D", "#1D4ED8", "#0284C7"] };

export const WALLPAPERS: readonly WallpaperPreset[] = [
  HARBOUR,
  { key: "dusk", name: "Dusk", colours: ["#2E1065", "#7C3AED", "#DB2777"] },
  { key: "sunset", name: "Sunset", colours: ["#431407", "#C2410C", "#F97316"] },
  { key: "forest", name: "Forest", colours: ["#052E16", "#047857", "#10B981"] },
  { key: "lagoon", name: "Lagoon", colours: ["#1E1B4B", "#3730A3", "#0891B2"] },
  { key: "berry", name: "Berry", colours: ["#500724", "#BE185D", "#E11D48"] },
  { key: "ocean", name: "Ocean", colours: ["#082F49", "#0369A1", "#0891B2"] },
  { key: "aurora", name: "Aurora", colours: ["#042F2E", "#0F766E", "#7C3AED"] },
  { key: "ember", name: "Ember", colours: ["#450A0A", "#B91C1C", "#EA580C"] },
  { key: "night", name: "Night", colours: ["#020617", "#1E293B", "#475569"] },
  { key: "steel", name: "Steel", colours: ["#111827", "#374151", "#6B7280"] },
  { key: "plain", name: "Plain" },
];

export const DEFAULT_WALLPAPER: Wallpaper = { kind: "preset", key: HARBOUR.key };

export const PHOTO_DIMS = [
  { dim: 0, name: "As it is" },
  { dim: 0.25, name: "A little darker" },
  { dim: 0.45, name: "Darker" },
] as const;
export const FIRST_DIM = PHOTO_DIMS[1].dim;

/** How far a soft photo is blurred. */
export const PHOTO_SOFT = 14;

/** The preset of a wallpaper, the first one where there is none of that name; nothing for a photo. */
export const presetFor = (wallpaper: Wallpaper): WallpaperPreset | undefined =>
  wallpaper.kind === "photo" ? undefined : (WALLPAPERS.find(({ key }) => key === wallpaper.key) ?? HARBOUR);
