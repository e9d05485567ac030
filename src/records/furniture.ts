import { counted } from "@/words/counted";
import { sum } from "@/words/sum";

/** What a floor can be furnished with. */
const FURNITURE_NAMES = {
  "plant-pot": "Pot plant",
  "plant-tall": "Tall plant",
  tree: "Tree",
  palm: "Palm",
  hedge: "Hedge",
  stool: "Stool",
  chair: "Chair",
  armchair: "Armchair",
  sofa: "Sofa",
  ottoman: "Ottoman",
  "table-round": "Round table",
  "table-cocktail": "Cocktail table",
  "table-rect": "Trestle table",
  "table-banquet": "Banquet table",
  umbrella: "Umbrella",
  piano: "Piano",
  speaker: "Speaker",
  screen: "TV on a stand",
  tv: "TV",
  "bottle-shelf": "Bottle shelf",
  person: "Person",
  canopy: "Canopy",
  workstation: "Desks",
  "high-table": "High table",
  barrel: "Barrel table",
  planter: "Planter box",
  "bean-bag": "Bean bag",
  kiosk: "Kiosk",
  "chair-row": "Row of chairs",
  "stage-deck": "Stage",
  "dance-floor": "Dance floor",
  "bar-counter": "Bar",
  barrier: "Barriers",
  lectern: "Lectern",
};

const NAMES = new Map(Object.entries(FURNITURE_NAMES));

const TABLE_KINDS = ["table-round", "table-rect", "table-banquet", "high-table", "table-cocktail", "barrel"];

const ONE_SEAT_KINDS = ["chair", "armchair", "stool", "ottoman", "bean-bag"];

/** One thing that stands on a floor. */
export interface FurniturePiece {
  /** One of the kinds above, or any other. */
  kind: string;
  /** What it is called here. */
  label?: string;
  seats?: number;
  /** In metres. */
  w?: number;
}

export interface FurnitureCounts {
  seats: number;
  tables: number;
  /** How many there are of each, most first. */
  kinds: [name: string, count: number][];
}

const nameOf = (kind: string) => NAMES.get(kind) ?? kind;

/** Where people sit side by side, the width tells how many. */
export function seatsOf({ kind, seats, w }: FurniturePiece): number {
  if (ONE_SEAT_KINDS.includes(kind)) return 1;
  if (kind === "chair-row") return seats ?? Math.max(1, Math.round((w ?? 5.5) / 0.55));
  if (kind === "sofa") return Math.max(2, Math.round((w ?? 2.1) / 0.7));
  if (kind === "workstation") return 2 * Math.max(1, Math.round((w ?? 3.2) / 1.6));
  return seats ?? 0;
}

/** "Round table, 8 seats"; a chair's one seat goes without saying. */
export function furnitureText(piece: FurniturePiece): string {
  const { kind, label } = piece;
  const name = label?.trim() || nameOf(kind);
  const seats = kind === "chair-row" || TABLE_KINDS.includes(kind) ? seatsOf(piece) : 0;
  return seats > 0 ? `${name}, ${counted(seats, "seat")}` : name;
}

export function layoutCounts(pieces: readonly FurniturePiece[]): FurnitureCounts {
  const kinds = new Map<string, number>();
  for (const { kind } of pieces) kinds.set(nameOf(kind), (kinds.get(nameOf(kind)) ?? 0) + 1);
  return {
    seats: sum(pieces.map(seatsOf)),
    tables: pieces.filter(({ kind }) => TABLE_KINDS.includes(kind)).length,
    kinds: [...kinds].sort(([one, many], [other, more]) => more - many || one.localeCompare(other)),
  };
}

/** "12 tables · 96 seats"; where nobody sits, what there is most of. */
export function countsText({ tables, seats, kinds }: FurnitureCounts): string {
  const room = [tables > 0 && counted(tables, "table"), seats > 0 && counted(seats, "seat")].filter(Boolean);
  if (room.length) return room.join(" · ");
  return kinds
    .slice(0, 3)
    .map(([name, count]) => `${count} ${count === 1 ? name.toLowerCase() : plural(name.toLowerCase())}`)
    .join(", ");
}

function plural(name: string): string {
  if (name.endsWith("s")) return name;
  if (/(ch|sh|x)$/.test(name)) return `${name}es`;
  return /[^aeiou]y$/.test(name) ? `${name.slice(0, -1)}ies` : `${name}s`;
}
