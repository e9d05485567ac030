import type { DimensionValue, TextStyle, ViewStyle } from "react-native";
import { BLACK, channelsOf, mixed, readable, toHex, WHITE } from "./contrast";

/** The colours of the light scheme; `dark` has the same names. */
export const light = {
  bg: "#F3F4F7",
  card: "#FFFFFF",
  text: "#0F172A",
  muted: "#4F5B6D",
  faint: "#7B8698",
  border: "#E2E6EC",
  input: "#EDF0F4",
  primary: "#2B63C6",
  primaryFill: "#2B63C6",
  primaryText: "#FFFFFF",
  primarySoft: "#E8EFFB",
  danger: "#C62828",
  dangerSoft: "#FCEBEB",
  warning: "#B45309",
  warningSoft: "#FDF1E1",
  success: "#047857",
  successSoft: "#E3F5EC",
  info: "#0369A1",
  infoSoft: "#E3F1FA",
  marked: "#C6E6FA",
  mine: "#2B63C6",
  theirs: "#FFFFFF",
};

export type Palette = typeof light;

/** Violet marks what Zovri has worked out by itself and proposes. */
export const GUESS_COLOUR = "#8B5CF6";

export const dark: Palette = {
  bg: "#0B0C10",
  card: "#17181E",
  text: "#F1F5F9",
  muted: "#A9B3C2",
  faint: "#717B8C",
  border: "#2A2D37",
  input: "#22252E",
  primary: "#6E9DF2",
  primaryFill: "#3B6FD8",
  primaryText: "#FFFFFF",
  primarySoft: "#1D2A45",
  danger: "#F58A8A",
  dangerSoft: "#3B1C1F",
  warning: "#F4B45E",
  warningSoft: "#3A2B14",
  success: "#4FD1A0",
  successSoft: "#12302A",
  info: "#62C2F2",
  infoSoft: "#122C3D",
  marked: "#18435C",
  mine: "#3B6FD8",
  theirs: "#22252E",
};

export const font = {
  largeTitle: { fontSize: 28, lineHeight: 34, fontWeight: "700", letterSpacing: -0.3 },
  title: { fontSize: 22, lineHeight: 28, fontWeight: "700", letterSpacing: -0.2 },
  headline: { fontSize: 17, lineHeight: 22, fontWeight: "600" },
  body: { fontSize: 16, lineHeight: 22 },
  callout: { fontSize: 15, lineHeight: 20 },
  subhead: { fontSize: 14, lineHeight: 19 },
  footnote: { fontSize: 13, lineHeight: 18 },
  caption: { fontSize: 12, lineHeight: 16 },
} satisfies Record<string, TextStyle>;

/** For numbers that change or stand under one another. */
export const equalDigits: TextStyle = { fontVariant: ["tabular-nums"] };

export const space = { xs: 4, sm: 8, md: 12, lg: 16, xl: 24, xxl: 32 };

export const radius = { sm: 6, md: 10, lg: 14, xl: 20, pill: 999 };

/** The sizes of the shared blocks and controls, for screens that draw pieces that must look the same. */
export const parts = {
  page: { padding: space.lg, paddingBottom: 56, gap: space.xl },
  section: { gap: space.sm },
  sectionHeading: { fontSize: 17, lineHeight: 22, fontWeight: "700", letterSpacing: -0.2 },
  row: { gap: space.md, paddingHorizontal: space.lg, paddingVertical: 12, minHeight: 54 },
  /** In a box of its own, among others on a screen. */
  line: {
    minHeight: 48,
    flexDirection: "row",
    alignItems: "center",
    gap: space.sm,
    paddingHorizontal: space.md,
    paddingVertical: space.sm,
  },
  rowIcon: { side: 32, radius: radius.sm + 2, glyph: 19 },
  chevron: { glyph: 17 },
  badge: { minWidth: 22, paddingHorizontal: 6, paddingVertical: 2 },
  button: { gap: 8, borderRadius: radius.md + 2, paddingVertical: 13, paddingHorizontal: space.lg },
} as const;

/** As high as a thumb needs it, around something that is drawn lower; the neighbours stay where they are. */
export function thumbHigh(drawn: number): ViewStyle {
  const room = (44 - drawn) / 2;
  return { paddingVertical: room, marginVertical: -room };
}

/**
 * For the words of a row that wraps: where less than `least` is left for them, what stands beside them goes under them.
 * With a `flexShrink` Android would never wrap the row.
 */
export const keepsWidth = (least: DimensionValue) => ({ flexGrow: 1, flexBasis: least, maxWidth: "100%" }) as const;

/** What a colour says; anything but the five named ones is neutral. */
export type Tone = "primary" | "danger" | "warning" | "success" | "info" | "neutral";

export interface ColourPair {
  /** Text and icons. */
  fg: string;
  /** The fill behind them. */
  bg: string;
}

export function toneColours(palette: Palette, tone?: string): ColourPair {
  switch (tone) {
    case "primary":
    case "danger":
    case "warning":
    case "success":
    case "info":
      return { fg: palette[tone], bg: palette[`${tone}Soft`] };
    default:
      return { fg: palette.muted, bg: palette.input };
  }
}

/** How much of a tint's fill is its colour; two digits of opacity. */
const fillOf = (darkScheme: boolean) => (darkScheme ? "33" : "1F");

/** A pair for a colour that comes from data: its text closer to the scheme's own, its fill the colour itself, faint. */
export function tint(colour: string, darkScheme: boolean): ColourPair {
  const channels = channelsOf(colour);
  if (!channels) return { fg: colour, bg: `${colour}22` };
  const ink = darkScheme ? mixed(channels, WHITE, 0.38) : mixed(channels, BLACK, 0.12);
  return { fg: toHex(ink), bg: toHex(channels) + fillOf(darkScheme) };
}

/** A tint whose text can be read on its own fill, wherever that stands. Light colours need it by day, dark ones at night. */
export function readableTint(colour: string, darkScheme: boolean): ColourPair {
  const pair = tint(colour, darkScheme);
  const [ink, fill, under] = [pair.fg, pair.bg, darkScheme ? dark.card : light.bg].map(channelsOf);
  if (!ink || !fill || !under) return pair;
  const ground = mixed(under, fill, Number.parseInt(fillOf(darkScheme), 16) / 255);
  return { ...pair, fg: toHex(readable(ink, ground, darkScheme ? WHITE : BLACK)) };
}
