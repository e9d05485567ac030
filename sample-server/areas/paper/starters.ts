/*
 * The layouts that come with the app, as text with fields in double braces. `paper:save` copies a
 * starter by its `key`, and `printed` fills the fields in from a job. A row whose fields are all
 * empty for that job is left out, so `For {{customer}}` vanishes when there is no customer.
 */
import type { LaidOutPaper, PaperStarter } from "../../../src/records/paper-layouts";

interface Starter extends PaperStarter {
  /**
   * Each line break starts a new row on paper. `printed` strips the tags without putting anything
   * in their place, so two paragraphs without a break between them would run together.
   */
  html: string;
}

/** Zovri's own layouts. What stands in double braces is filled in for each job. */
export const DESIGNS: Record<LaidOutPaper, string> = {
  job_sheet: "Job sheet {{number}}\n{{name}}\nFor {{customer}}\n{{when}}\n{{address}}\n{{contacts}}\n\n{{lines}}",
  packing_list: "Packing list {{number}}\n{{name}}\nFor {{customer}}\n{{address}}\n\n{{goods}}",
};

/** What a new layout can start from. */
export const STARTERS: Starter[] = [
  {
    key: "production-order",
    name: "Production order",
    kind: "job_sheet",
    says: "Every line with its size and material, in large type for the workshop wall.",
    html: "<h1>Production order {{number}}</h1>\n<p>{{name}}</p>\n<p>For {{customer}}</p>\n{{lines}}",
  },
  {
    key: "delivery-label",
    name: "Delivery label",
    kind: "packing_list",
    says: "One label for the pallet, with the address and what is on it.",
    html: "<h1>{{customer}}</h1>\n<p>{{address}}</p>\n<p>Job {{number}}: {{name}}</p>\n{{goods}}",
  },
  {
    key: "stickers",
    name: "Stickers",
    kind: "stickers",
    says: "A sheet of stickers with the job's number, for everything that leaves the workshop.",
    html: "<h1>{{number}}</h1>\n<p>{{name}}</p>",
  },
  {
    key: "production-log",
    name: "Production log",
    kind: "log",
    says: "Everything to make for the job, with room to sign each off.",
    html: "<h1>Production log {{number}}</h1>\n<p>{{name}}</p>\n<p>Made by, and when:</p>\n{{goods}}",
  },
];
