import type { JobProposal } from "../../../src/records/job-proposals";
import type { Instant } from "../../../src/records/time";
import { dayOf } from "../../../src/records/time";

const WEEK = 7 * 24 * 3_600_000;

/**
 * What the sample business reads in photos, whatever they show: a greengrocer's order, written by hand. One photo shows no
 * more than its lines, not what it is all for.
 */
export const photographedOrder = (photos: string[], now: Instant): JobProposal => ({
  name: photos.length > 1 ? "Price boards for the new shop" : undefined,
  customerId: "company-greengrocer",
  notes: "Green on white, like in the old shop. Minh is there until two.",
  reference: "Minh 14",
  dueDate: dayOf(new Date(now + WEEK)),
  site: "Shop 7, 12 Station Street, Fairfield NSW 2165",
  cited: photos.map((name) => ({ kind: "file", name })),
  lines: [
    {
      name: "Price board",
      quantity: 12,
      width_mm: 600,
      height_mm: 450,
      material: "Corflute 5 mm",
      sided: "double",
      cite: [{ in: 0, said: "12 price boards 600 x 450, both sides, corflute" }],
    },
    {
      name: "Shop sign",
      quantity: 1,
      width_mm: 3000,
      height_mm: 600,
      material: "ACM",
      specification: "NGUYEN FAMILY, green letters",
      cite: [{ in: 0, said: "Big sign over the door 3m x 0.6m: NGUYEN FAMILY" }],
    },
    {
      name: "Opening hours, cut vinyl",
      quantity: 2,
      total: 90,
      cite: [{ in: photos.length - 1, said: "2 x opening hours for the doors ($90 like last time)" }],
    },
    { name: "Fruit stickers", quantity: 500, cite: [] },
  ],
});
