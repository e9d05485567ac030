/*
 * Describes what the sample business makes: for each kind of line its name, its attributes, and
 * where they apply a fixed price, the steps and the parts. Materials are built once and used both
 * in the attributes of a kind and in the step that brings them in. The code that builds a job's
 * lines relies on that match to find the step to alter when a line is made of something else.
 * Sample jobs name a kind by its key, and lineKind looks it up.
 */
import type { Entity } from "../../../../src/records/entities";
import type { LineAttributes } from "../../../../src/records/lines";
import type { StepMaterial } from "../../../../src/records/steps";
import { madeOf } from "../../material-types/sample";

/**
 * Taken from what madeOf returns, so the two can't drift apart.
 */
type Material = ReturnType<typeof madeOf>;

/** A process by its key, and the material that it brings in. */
export type SampleStep = [process: string, material?: Material];

/**
 * Turns a step into the list of materials that pricing expects, with material_options renamed to
 * options. A step without a material, such as "pack", gives an empty list and so adds no material
 * of its own.
 */
export const usedIn = ([, material]: SampleStep): Omit<StepMaterial, "name">[] =>
  material ? [{ material_type_id: material.material_type_id, options: material.material_options }] : [];

/**
 * Describes the part for one of its line. When lines are built, its pieces are multiplied by the
 * quantity of the line.
 */
export interface SamplePart {
  name: string;
  attributes: LineAttributes;
  steps: SampleStep[];
}

/**
 * A price given here wins over whatever the steps and parts would cost. The service kinds have a
 * price and no steps; the mural has neither price, steps nor parts.
 */
export interface LineKind {
  /**
   * Shown as it is, unless a job repeats its lines; then a number follows it.
   */
  name: string;
  /** Of one, from the rate card. Left out, it follows from what it is made of. */
  price?: number;
  /**
   * Size, material and wording of the kind. A job can override single ones through its odd lines.
   */
  attributes: LineAttributes;
  /** How it is made, in this order. */
  steps?: SampleStep[];
  /** What it is made of, when it is made in parts. Their steps come once its artwork is approved. */
  parts?: SamplePart[];
}

/**
 * The extras come last, so they win over both the material and the single side. The raised letters
 * are cut from black acrylic but shown as "Brushed brass", and the frosted film sets `sided` to
 * "none".
 */
const panel = (width_mm: number, height_mm: number, material: Material, more: LineAttributes = {}): LineAttributes => ({
  width_mm,
  height_mm,
  ...material,
  sided: "single",
  ...more,
});

/**
 * This object goes into the attributes of the fascia and also into its "flatbed" step. Both must
 * name the same material; if only one were changed, an odd material on a line would no longer
 * reach the step.
 */
const whiteAcm = madeOf("acm", { thickness: "3", colour: "White" });
const corflute = madeOf("corflute", { thickness: "5" });
const opalAcrylic = madeOf("acrylic", { thickness: "10", colour: "Opal" });
const blackAcrylic = madeOf("acrylic", { thickness: "20", colour: "Black" });
/**
 * Used by a part of the lightbox and not by the box itself, whose own attributes name no material.
 */
const aluminium = madeOf("aluminium", { thickness: "1.6" });
const castVinyl = madeOf("cast-vinyl", { finish: "Gloss" });
const warmLeds = madeOf("led", { colour: "Warm white" });
/**
 * Occurs only in "laminate" steps and never as what a line is made of, so it stays when a line's
 * main material is swapped.
 */
const matt = madeOf("laminate", { finish: "Matt" });
/**
 * Names and calls are matched by position. They all have the same type, so the compiler wouldn't
 * notice two in the wrong order, and lines would get each other's material.
 */
const [clearVinyl, frostedVinyl, wallVinyl, removableVinyl, banner, mesh] = [
  madeOf("clear-vinyl"),
  madeOf("frosted-vinyl"),
  madeOf("wall-vinyl"),
  madeOf("removable-vinyl"),
  madeOf("banner"),
  madeOf("mesh"),
];

/** The customer's artwork comes in, and they approve the proof that is made from it. */
const FROM_ARTWORK: SampleStep[] = [["artwork"], ["print-file"]];

/** What the business makes most, by the short names that the sample jobs use. */
const LINE_KINDS = {
  fascia: {
    name: "Fascia sign",
    attributes: panel(4200, 600, whiteAcm, {
      specification: "Printed and laminated, folded edges, hidden fixings",
      attach_method: "Screwed to timber battens",
      finish: "Matt",
    }),
    steps: [...FROM_ARTWORK, ["flatbed", whiteAcm], ["laminate", matt], ["router"], ["install"]],
  },
  lightbox: {
    name: "Illuminated lightbox with routed acrylic letters and a timer",
    attributes: {
      width_mm: 1800,
      height_mm: 900,
      depth_mm: 120,
      specification: "LED modules, 12 V supply inside the box.\nAn electrician connects it.",
      colour: "Warm white",
    },
    steps: [["design"], ...FROM_ARTWORK, ["build"], ["pack"], ["install"], ["electrician"]],
    parts: [
      {
        name: "Frame and back",
        attributes: { width_mm: 1800, height_mm: 900, depth_mm: 120, ...aluminium },
        steps: [["build", aluminium]],
      },
      {
        name: "Acrylic face",
        attributes: panel(1780, 880, opalAcrylic),
        steps: [["flatbed", opalAcrylic], ["router"]],
      },
      { name: "LED modules", attributes: { quantity: 60, ...warmLeds }, steps: [["supplier", warmLeds]] },
    ],
  },
  letters: {
    name: "Raised letters",
    attributes: panel(2400, 320, blackAcrylic, { panel_count: 11, colour: "Brushed brass" }),
    steps: [...FROM_ARTWORK, ["router", blackAcrylic], ["pack"], ["install"]],
  },
  window: {
    name: "Window vinyl",
    attributes: panel(1200, 1900, clearVinyl, { specification: "White ink, applied inside, reads from the street" }),
    steps: [...FROM_ARTWORK, ["latex", clearVinyl], ["cut"], ["install"]],
  },
  frosting: {
    name: "Frosted film",
    attributes: panel(980, 2100, frostedVinyl, { sided: "none", finish: "Cut, no print" }),
    steps: [...FROM_ARTWORK, ["cut", frostedVinyl], ["pack"]],
  },
  banner: {
    name: "Banner",
    attributes: panel(3000, 1000, banner, { specification: "Hemmed, eyelets every 500 mm" }),
    steps: [...FROM_ARTWORK, ["latex", banner], ["hem"], ["pack"]],
  },
  mesh: {
    name: "Fence mesh",
    attributes: panel(10000, 1760, mesh, { finish: "Eyelets all round" }),
    steps: [...FROM_ARTWORK, ["latex", mesh], ["hem"], ["install"]],
  },
  aframe: {
    name: "A-frame",
    attributes: panel(600, 900, corflute, { sided: "double" }),
    steps: [...FROM_ARTWORK, ["flatbed", corflute], ["cut"], ["pack"]],
  },
  corflute: {
    name: "Corflute sign",
    attributes: panel(600, 450, corflute, { sided: "double" }),
    steps: [...FROM_ARTWORK, ["flatbed", corflute], ["cut"]],
  },
  wall: {
    name: "Wall graphic",
    attributes: panel(5400, 2700, wallVinyl, { panel_count: 5, finish: "Matt laminate" }),
    steps: [...FROM_ARTWORK, ["latex", wallVinyl], ["laminate", matt], ["cut"], ["install"]],
  },
  wayfinding: {
    name: "Wayfinding sign",
    attributes: panel(450, 300, whiteAcm),
    steps: [...FROM_ARTWORK, ["flatbed", whiteAcm], ["cut"], ["pack"]],
  },
  counter: {
    name: "Registration counter wrap",
    attributes: panel(3600, 1050, removableVinyl),
    steps: [...FROM_ARTWORK, ["latex", removableVinyl], ["laminate", matt], ["cut"]],
  },
  van: {
    name: "Van lettering",
    price: 780,
    attributes: { ...castVinyl, specification: "Both sides and the back doors", size_caption: "To fit the van" },
    steps: [...FROM_ARTWORK, ["latex", castVinyl], ["laminate", matt], ["cut"]],
  },
  menu: {
    name: "Menu board",
    attributes: { width_mm: 500, height_mm: 1000, material: "Blackboard paint on plywood", sided: "single" },
    steps: [...FROM_ARTWORK, ["build"], ["pack"]],
  },
  neon: {
    name: "LED words over the bar: “Coffee first”",
    attributes: { width_mm: 1600, height_mm: 400, material: "Flexible LED tube on clear acrylic" },
    steps: [["design"], ...FROM_ARTWORK, ["supplier"], ["install"]],
  },
  mural: {
    name: "Hand-painted mural",
    attributes: { width_mm: 3000, height_mm: 2400, specification: "By Zadie, from the sketch of 1998" },
  },
  install: { name: "Installation", price: 520, attributes: { item_type: "service" } },
  delivery: { name: "Delivery", price: 85, attributes: { item_type: "service" } },
  unpriced: { name: "Something for the counter, to be talked about", attributes: {} },
} satisfies Record<string, LineKind>;

/**
 * Follows from the object itself, because `satisfies` keeps its exact keys. A kind added there can
 * be used in sample jobs at once, and a misspelt key doesn't compile.
 */
export type LineKindKey = keyof typeof LINE_KINDS;

/**
 * The wider return type lets callers ask any kind for its price, steps or parts, though many kinds
 * lack them. It hands out the shared object and not a copy, so callers spread it before they alter
 * anything.
 */
export const lineKind = (key: LineKindKey): LineKind => LINE_KINDS[key];

/** What is out of the ordinary about some lines of a job. */
export type OddLines = Partial<
  Record<LineKindKey, Pick<Entity, "stage" | "status" | "notes"> & { attributes?: LineAttributes }>
>;
