import type { JobProposal, ProposalLine } from "@/records/job-proposals";
import type { LineToPrice } from "@/server-calls/ai-prices";
import type { ArgsOf } from "@/server-calls/all-calls";
import { madeAs } from "./line-look";

/** The places of the lines that have neither a price of their own nor one from the AI. */
export const withoutPrice = (lines: readonly ProposalLine[]): number[] =>
  lines.flatMap(({ total, aiPrice }, index) => (total == null && !aiPrice ? [index] : []));

/** What the AI is told when it prices the lines at these places. */
export function priceQuestion(
  { lines = [], notes, reference, dueDate, site }: JobProposal,
  indexes: number[],
  { customerId, name }: { customerId?: string; name: string },
): ArgsOf<"aiPrices:estimate"> {
  return {
    customerId,
    name: name.trim() || undefined,
    lines: lines.map(toPrice),
    indexes,
    notes: notes || undefined,
    reference: reference || undefined,
    dueDate: dueDate || undefined,
    site: site || undefined,
  };
}

function toPrice({ pastSteps, materialTypeId, materialOptions, supplierItemId, ...line }: ProposalLine): LineToPrice {
  const { name, specification, quantity, width_mm, height_mm, material, sided, total } = line;
  return {
    name,
    specification,
    quantity,
    width_mm,
    height_mm,
    material,
    sided,
    total,
    ...(pastSteps && { madeAs: madeAs(pastSteps), madeLike: `${pastSteps.past.name} on ${pastSteps.past.job}` }),
    ...(materialTypeId && {
      materialTypeId,
      materialOptions: materialOptions ?? undefined,
      supplierItemId: supplierItemId ?? undefined,
    }),
  };
}
