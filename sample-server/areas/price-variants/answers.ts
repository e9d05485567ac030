import type { priceVariantsCalls } from "../../../src/server-calls/price-variants";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { entities, links } from "../entities/tables";
import { refuseUnlessPrices } from "../orgs/roles";

export const priceVariantsAnswers: Answers<typeof priceVariantsCalls> = {
  "priceVariants:forJob": ({ jobId }, visit) => {
    refuseUnlessPrices(visit);
    return { parties: partiesOf(jobId, visit) };
  },
};

/** Whom a job is for: its customer, then whoever pays, then its end client. */
export function partiesOf(jobId: string, { list }: Pick<Visit, "list">): { id: string; name: string }[] {
  const [job] = list(entities, { _id: jobId });
  const linked = (["bill_to", "end_client"] as const).flatMap((kind) => list(links, { fromId: jobId, kind }));
  const ids = new Set([job?.parentId, ...linked.map(({ toId }) => toId)]);
  return [...ids].flatMap((id) => list(entities, { _id: id }).map(({ _id, name }) => ({ id: _id, name })));
}
