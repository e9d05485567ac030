/*
 * Holds the groups and the odd details of one job's lines, as plain data keyed by kind of line.
 * Lines name their group with the same constants that the groups are built from. Between them they
 * show a price from a product, typed, by a typed rate, from history, overridden, by AI and
 * missing, and an AI price that is being worked out, done, applied or failed. A line without a
 * group_key, such as the window, is in none of the groups here.
 */
import type { ItemGroup } from "../../../../src/records/lines";
import type { OddLines } from "./line-kinds";

/**
 * Each key is written down once and used both in the groups and in group_key, so that a misspelt
 * one is an error when the code is compiled and not a line that points to no group.
 */
const [OUTSIDE, INSIDE, LATER] = ["outside", "inside", "later"];

/**
 * Lines hold on to a group by its key, so a name can change freely, but a key can't change without
 * its lines. OUTSIDE and INSIDE are used by lines below; LATER is a group that none of them is in.
 */
export const SHOPFRONT_GROUPS: ItemGroup[] = [
  { key: OUTSIDE, name: "Outside" },
  { key: INSIDE, name: "Inside", path: "Dining room and bar" },
  { key: LATER, name: "Later, once the kitchen is in" },
];

/** What is out of the ordinary about the lines of `job-1042`: together they show every state that a line can be in. */
export const SHOPFRONT_LINES: OddLines = {
  fascia: {
    notes: "Keep the old brackets.",
    attributes: {
      group_key: OUTSIDE,
      notes_for: { printing: "Colour match to the door" },
      product_id: "product-fascia",
      product_name: "Shopfront fascia",
      product_revision: 1,
      unit_price: 1480,
      line_total: 1480,
      price_source: "product",
    },
  },
  lightbox: {
    attributes: {
      group_key: OUTSIDE,
      hold: { reason: "waiting_stock", note: "LED modules on Thursday" },
      unit_price: 1400,
      line_total: 1400,
      price_source: "typed",
    },
  },
  // What it cost last summer.
  window: {
    attributes: {
      price_source: "history",
      product_match: { productId: "product-window", name: "Window vinyl", sure: true },
    },
  },
  frosting: { stage: "cancelled" },
  aframe: {
    attributes: { product_id: "product-a-frame", product_name: "A-frame", product_revision: 1 },
  },
  corflute: { status: "archived" },
  wall: {
    attributes: {
      group_key: INSIDE,
      ai_price: {
        state: "done",
        total: 1450,
        confidence: "medium",
        why: "Walls of this size came to about $100 a square metre.",
        choice: "Without the laminate",
        adjustments: [{ name: "Second job this year", effect: "5% off" }],
        from: [
          {
            id: "line-1031-2",
            job: "Conference lectern and stage",
            words: "Wall graphic",
            customer: "Fieldwork Events",
            on: "last month",
            total: 1530,
            jobId: "job-1031",
          },
          {
            id: "line-0907-3",
            words: "Wall graphic, before the new printer",
            on: "two years ago",
            total: 2900,
            qty: 2,
          },
        ],
      },
    },
  },
  letters: {
    attributes: {
      group_key: OUTSIDE,
      unit_price: 620,
      line_total: 620,
      price_source: "ai",
      ai_price: {
        state: "done",
        total: 620,
        confidence: "high",
        why: "Eleven letters at about $56 each, as on the surf club's board.",
        applied: true,
      },
    },
  },
  neon: { attributes: { group_key: INSIDE, ai_price: { state: "working" } } },
  menu: {
    attributes: { group_key: INSIDE, unit_price: 100, line_total: 200, price_source: "override" },
  },
  counter: {
    attributes: {
      group_key: INSIDE,
      unit_price: 378,
      line_total: 378,
      rate: 100,
      basis: "sqm",
      price_source: "typed_rate",
    },
  },
  // Its product is 3 m wide, and its words call for another machine than it has among its steps.
  banner: {
    attributes: {
      width_mm: 4000,
      specification: "Now on 5 mm corflute, so that it stands by itself",
      product_id: "product-banner",
      product_name: "Banner, 3 m",
      product_revision: 1,
    },
  },
  mural: {
    attributes: {
      ai_price: { state: "failed", problem: "There is nothing like it among your past jobs." },
    },
  },
  unpriced: { attributes: { price_source: "none" } },
};
