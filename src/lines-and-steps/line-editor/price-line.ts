import { rpc } from "@/app-frame/server-client";
import { pricedFromMaterial } from "@/records/material-picks";
import { type LineChanges, type Pricing, whatChanged } from "./line-changes";

/** Has the server price a line whose changes it has. */
export async function priceLine(entityId: string, pricing: Pricing, changes: LineChanges): Promise<void> {
  const fromUnit = () => rpc("mutation", "lines:repriceFromUnit", { entityId });
  const carryOut: Record<Pricing, () => Promise<unknown>> = {
    part: () => rpc("mutation", "lines:repricePart", { entityId }),
    rate: () => rpc("mutation", "lines:repriceFromRate", { entityId }),
    typed: () => rpc("mutation", "lines:repriceFromUnit", { entityId, typed: true }),
    unit: fromUnit,
    auto: () => rpc("mutation", "lines:autoPrice", { entityId }),
    async anew() {
      const { total } = await rpc("mutation", "lines:reprice", { entityId });
      if (total != null) return;
      const { quantity, material } = whatChanged(changes);
      if (quantity) await fromUnit();
      if (material && pricedFromMaterial(changes.priced)) await forgetMaterialPrice(entityId);
    },
  };
  await carryOut[pricing]();
}

/** The price that a line keeps no longer comes from a material that it isn't made of. */
const forgetMaterialPrice = (entityId: string) =>
  rpc("mutation", "entities:update", {
    entityId,
    attributes: { price_source: null, price_note: null, supplier_item_used: null, material_options_used: null },
    userEdit: true,
  });
