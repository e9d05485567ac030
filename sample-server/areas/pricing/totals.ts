/*
 * Answers what a job comes to before and after GST, with an estimated cost and margin where both
 * sides are known. The totals come from the job's lines as they are now, while the margin rests on
 * revenueOf, which prefers invoices or an accepted quote, so the two can start from different
 * amounts. The cost comes from pricing the lines again with cost prices in place of sell prices
 * and without processes.
 */
import { isCancelled } from "../../../src/records/lines";
import type { MaterialType, SupplierItem } from "../../../src/records/materials";
import type { linesCalls } from "../../../src/server-calls/lines";
import { sum } from "../../../src/words/sum";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { gstRate } from "../documents/settings";
import { linesOf } from "../lines/job-lines";
import { linePriceRows, type ToMake } from "../lines/prices/made-price";
import { toPrice } from "../lines/prices/price-lines";
import { allMaterials } from "../material-types/with-items";
import { refuseUnlessPrices } from "../orgs/roles";
import { type Cents, toCents, toDollars, totalOf } from "./cents";
import { revenueOf } from "./margin";
import { amountsOf, isUnpriced, jobLines, priced } from "./papers";

/** What a job comes to. */
export const totalsCalls = {
  "lines:totals": ({ jobId }, visit) => {
    refuseUnlessPrices(visit);
    const lines = jobLines(jobId, visit);
    // Holds for a job without lines as well, so that gets an empty answer instead of zeros.
    if (lines.every(isUnpriced)) return {};
    const amounts = amountsOf(priced(lines, gstRate(visit)));
    // A cost of 60,000 cents against 100,000 charged gives 40 %. When either is 0 both estimates
    // are left out, which also keeps the division from a zero.
    const cost = expectedCost(jobId, visit);
    const [charged] = revenueOf(jobId, visit) ?? [0];
    return {
      subtotal: toDollars(amounts.subtotal),
      total: toDollars(totalOf(amounts)),
      ...(cost > 0 &&
        charged > 0 && {
          estimatedCost: toDollars(cost),
          estimatedMarginPercent: Math.round((100 * (charged - cost)) / charged),
        }),
    };
  },
} satisfies Partial<Answers<typeof linesCalls>>;

/**
 * Puts the cost where the pricing looks for the sell price, in a copy, so the item itself keeps
 * its own. The cost of one piece goes before that of a square metre.
 */
const atCost = (item: SupplierItem): SupplierItem => ({ ...item, sellPrice: item.costEach ?? item.costSqm });
const materialsOnly = <Make extends ToMake>(make: Make): Make => ({ ...make, processes: [] });

/** What the materials of a job's lines cost the business. */
function expectedCost(jobId: string, visit: Visit): Cents {
  const types = allMaterials(visit).map((type): MaterialType => ({ ...type, items: type.items.map(atCost) }));
  const lines = linesOf(jobId, visit).filter((line) => !isCancelled(line));
  return sum(
    lines.flatMap((line) => {
      // Parts are priced beside the line's own make, so the processes have to be taken off both.
      // Each row is rounded to cents before the sum.
      const { parts = [], ...make } = toPrice(line, visit);
      return linePriceRows(materialsOnly(make), parts.map(materialsOnly), types).map(({ amount }) => toCents(amount));
    }),
  );
}
