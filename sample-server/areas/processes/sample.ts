/*
 * Holds the sample catalogue of processes and turns it into stored rows. The entries are written
 * with a short key; sampleProcesses makes the id from that key and the position from the place in
 * the list. sampleProcess looks one up by its key, in a map that is filled once when the module
 * loads.
 */
import type { StoredProcess } from "./rows";

/**
 * Leaves out _id and position because both are derived, so an entry can't disagree with its place
 * in the list.
 */
type Sample = Omit<StoredProcess, "_id" | "position"> & { key: string };

/** The role of those who print and make. */
const PRINTING = "printing";
/**
 * Only the installation step has this role; the electrician's step is of the same type but names
 * no role.
 */
const INSTALL = "install";

/**
 * These lists hold bare keys. The helper material adds the prefix that ids have, so "cast-vinyl"
 * becomes "material-cast-vinyl".
 */
const VINYLS = ["cast-vinyl", "clear-vinyl", "frosted-vinyl", "wall-vinyl", "removable-vinyl", "one-way", "reflective"];
/**
 * Only the latex printer takes these, together with the vinyls.
 */
const FABRICS = ["banner", "mesh", "flag-fabric"];
/**
 * Shared by the flatbed printer and the router, so a board added here goes to both.
 */
const BOARDS = ["acm", "corflute", "foam-pvc", "foamboard", "honeycomb", "acrylic", "polycarbonate", "aluminium"];
const material = (key: string) => `material-${key}`;

/**
 * The order is the order of the catalogue: design gets position 1 and screen printing, the last,
 * 16. An entry put in between moves all later ones by one. The two printers name no verb, so
 * asProcess lets them say "Print", while the cutting step brings its own words. Screen printing is
 * archived and shows up only for those who ask for archived ones too.
 */
const PROCESSES: Sample[] = [
  { key: "design", name: "Design", type: "design", icon: "pen-tool", color: "violet" },
  { key: "artwork", name: "Artwork", type: "artwork", icon: "eye", color: "orange" },
  { key: "print-file", name: "Print file", type: "print_file", icon: "clipboard-check", color: "amber" },
  {
    key: "latex",
    name: "Printer - Latex",
    description: "Vinyl and fabric off the roll",
    type: "production",
    role: PRINTING,
    materials: [...VINYLS, ...FABRICS].map(material),
    sides: true,
    artwork: true,
    prints: true,
    price: { basis: "sqm", rate: 40, minimum: 40 },
    icon: "printer",
    color: "blue",
    guide:
      "1. Warm it up for ten minutes.\n2. Load the roll with the print side out.\n3. Print a test strip and hold it to the proof.",
  },
  {
    key: "flatbed",
    name: "Printer - Flatbed",
    description: "Straight onto boards",
    type: "production",
    role: PRINTING,
    materials: BOARDS.map(material),
    sides: true,
    artwork: true,
    prints: true,
    price: { basis: "sqm", rate: 60, minimum: 40 },
    icon: "printer",
    color: "blue",
    guide: "Wipe the board, then run the head height.",
  },
  {
    key: "laminate",
    name: "Laminate",
    type: "production",
    role: PRINTING,
    materials: [material("laminate")],
    price: { basis: "sqm", rate: 20 },
    icon: "layers",
    color: "teal",
    guide: "Let the ink dry overnight first.",
  },
  {
    key: "cut",
    name: "Cut to size",
    type: "production",
    role: PRINTING,
    ownVerb: "Cut",
    ownVerbAfter: "Trim",
    price: { basis: "each", rate: 10 },
    icon: "scissors",
    color: "green",
  },
  {
    key: "router",
    name: "CNC router",
    description: "Shapes, letters and folds",
    type: "production",
    role: PRINTING,
    materials: BOARDS.map(material),
    ownVerb: "Cut",
    artwork: true,
    price: { basis: "lm", rate: 15 },
    icon: "drill",
    color: "green",
  },
  {
    key: "hem",
    name: "Hem and eyelets",
    type: "production",
    role: PRINTING,
    price: { basis: "lm", rate: 8 },
    icon: "crop",
    color: "teal",
  },
  {
    key: "build",
    name: "Build",
    description: "Frames, lights and folded boards",
    type: "production",
    role: PRINTING,
    price: { basis: "hour", rate: 90 },
    icon: "hammer",
    color: "rose",
  },
  { key: "supplier", name: "Made by a supplier", type: "bought_in", icon: "package", color: "slate" },
  {
    key: "pack",
    name: "Pack",
    type: "production",
    price: { basis: "run", rate: 15 },
    icon: "box",
    color: "slate",
  },
  { key: "delivery", name: "Delivery", type: "delivery", icon: "truck", color: "sky" },
  { key: "install", name: "Installation", type: "install", role: INSTALL, icon: "wrench", color: "indigo" },
  { key: "electrician", name: "Electrician", type: "install", icon: "zap", color: "yellow" },
  { key: "screen-print", name: "Screen printing", type: "production", archived: true, icon: "paintbrush" },
];

/**
 * Takes the key out of the row, since it lives on only within the id. Each call makes new rows,
 * but lists such as materials are shared between them.
 */
export const sampleProcesses = (): StoredProcess[] =>
  PROCESSES.map(({ key, ...process }, index) => ({ ...process, _id: `process-${key}`, position: index + 1 }));

/**
 * Has to stand below PROCESSES and sampleProcesses, as it uses both while the module loads. Of two
 * entries with the same key, the map would keep the later one.
 */
const BY_ID = new Map(sampleProcesses().map((process) => [process._id, process]));

/**
 * Hands out the map's own row, not a copy, so a change to it would show in every later call with
 * that key.
 */
export function sampleProcess(key: string): StoredProcess {
  const process = BY_ID.get(`process-${key}`);
  // A mistyped key in other sample data fails here by name, instead of passing on undefined.
  if (!process) throw new Error(`There is no sample process "${key}".`);
  return process;
}
