import { usualLevel } from "../../../src/records/price-levels";
import type { Product } from "../../../src/records/products";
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

/** The price level at which a product goes onto a job, unless somebody picks another. */
export const usualLevelId = (
  { priceVariants }: Pick<Product, "priceVariants">,
  jobId: string,
  reader: Pick<Visit, "list">,
) => usualLevel(priceVariants, partiesOf(jobId, reader))?.level.id;

/** Whom a job is for: its customer, then whoever pays, then its end client. Each is followed by the groups it is in. */
function partiesOf(jobId: string, { list }: Pick<Visit, "list">): { id: string; name: string }[] {
  const [job] = list(entities, { _id: jobId });
  const linked = (["bill_to", "end_client"] as const).flatMap((kind) => list(links, { fromId: jobId, kind }));
  const groups = list(entities, { kind: "group" });
  const withGroups = (id = "") => [
    id,
    ...groups.filter(({ memberIds }) => memberIds?.includes(id)).map(({ _id }) => _id),
  ];
  const ids = new Set([job?.parentId, ...linked.map(({ toId }) => toId)].flatMap(withGroups));
  return [...ids].flatMap((id) => list(entities, { _id: id }).map(({ _id, name }) => ({ id: _id, name })));
}
