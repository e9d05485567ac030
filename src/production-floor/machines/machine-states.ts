/*
 * Turns what a machine reports into the words, colours and supply levels that the screens show. It
 * is made of pure functions over small tables, with a fallback for each state, kind or ink name
 * that a table doesn't know, so an unfamiliar report still gets an answer.
 */
import type { Machine, MachineReport, MachineSupply } from "@/records/machines";

export const GREEN = "#10B981";
const SKY = "#0EA5E9";
const GREY = "#94A3B8";

const WORKING_WORDS: ReadonlyMap<string | undefined, string> = new Map([
  ["printer", "Printing"],
  ["cutter", "Cutting"],
]);

/**
 * "working" has no words here because they depend on the kind of machine; `stateWords` finds them.
 * "error" is grey but not dim.
 */
const MACHINE_STATES: ReadonlyMap<string | undefined, { words?: string; colour: string; dim?: boolean }> = new Map([
  ["working", { colour: GREEN }],
  ["idle", { words: "Idle", colour: SKY }],
  ["error", { words: "Needs a look", colour: GREY }],
  ["offline", { words: "Not heard from", colour: GREY, dim: true }],
  ["unknown", { words: "Not connected", colour: GREY, dim: true }],
]);

export const stateWords = (state?: string, kind?: string): string =>
  state === "working" ? (WORKING_WORDS.get(kind) ?? "Working") : (MACHINE_STATES.get(state)?.words ?? "Not connected");

export const stateColour = (state?: string): string => MACHINE_STATES.get(state)?.colour ?? GREY;

export const isDim = (state?: string): boolean => MACHINE_STATES.get(state)?.dim ?? false;

export const isWorking = ({ status }: Pick<Machine, "status">): boolean => status?.state === "working";

/** "12 min", "1 h 5 min". */
export function minutes(count: number): string {
  if (count < 1) return "under a minute";
  // Rounded before it is split into hours: 119.7 becomes 120 and so "2 h", where rounding the rest
  // alone would give "1 h 60 min".
  const whole = Math.round(count);
  if (count < 60) return `${whole} min`;
  const rest = whole % 60;
  return rest ? `${Math.floor(whole / 60)} h ${rest} min` : `${whole / 60} h`;
}

/** The first that fits a supply's name. */
const INK_COLOURS: [name: RegExp, colour: string][] = [
  [/light ?cyan/i, "#67E8F9"],
  [/cyan/i, "#06B6D4"],
  [/light ?magenta/i, "#F0ABFC"],
  [/magenta/i, "#D946EF"],
  [/yellow/i, "#FACC15"],
  [/black/i, "#262626"],
  [/white/i, "#F5F5F5"],
  [/orange/i, "#F97316"],
  [/red/i, "#EF4444"],
];

/**
 * Order matters: "Light Cyan" fits /cyan/ too, so each light shade must stand before its plain
 * one.
 */
const inkColour = (name: string): string => INK_COLOURS.find(([pattern]) => pattern.test(name))?.[1] ?? GREY;

const WASTE = "#A8A29E";
/**
 * Both limits count what is left, in percent: ink still there, or room still free in a container.
 */
const EMPTY_AT = 5;
const LOW_AT = 15;

/** A supply as its bar shows it. */
export interface SupplyLevel {
  name: string;
  percent: number;
  state: "ok" | "low" | "empty";
  waste: boolean;
  colour: string;
  pale: boolean;
  /** Where the line for "low" is drawn. */
  lowAt: number;
}

/** The inks, and then the containers that fill up. What nobody has measured isn't shown. */
export function supplyLevels({ supplies = [], lowAt = LOW_AT }: MachineReport): SupplyLevel[] {
  const levels = supplies.flatMap((supply): SupplyLevel | [] => {
    const { name = "", kind, percent, waste = false, colour, pale = false } = supply;
    // Tested by type, not by truth, so that an ink at 0% is kept and shown as empty.
    if (typeof percent !== "number" || (kind !== "ink" && !waste)) return [];
    return {
      name,
      percent,
      state: levelState(supply, percent, lowAt),
      waste,
      colour: waste ? WASTE : colour || inkColour(name),
      pale,
      lowAt: waste ? 100 - lowAt : lowAt,
    };
  });
  // Each filter keeps the reported order within its group.
  return [...levels.filter(({ waste }) => !waste), ...levels.filter(({ waste }) => waste)];
}

/** As the machine reckons it. An ink runs low as it empties, a container as it fills. */
function levelState({ state, waste }: MachineSupply, percent: number, lowAt: number): SupplyLevel["state"] {
  // Any other word, or none, leaves it to the percentage.
  if (state === "ok" || state === "low" || state === "empty") return state;
  // With the usual limits a container 85% full has 15 left and is low; at 95% it has 5 left and
  // counts as "empty".
  const left = waste ? 100 - percent : percent;
  if (left <= EMPTY_AT) return "empty";
  return left <= lowAt ? "low" : "ok";
}

/** "Black 40%", "Waste 82% full". */
export const levelWords = ({ name, percent, waste }: SupplyLevel): string =>
  `${name} ${Math.round(percent)}%${waste ? " full" : ""}`;
