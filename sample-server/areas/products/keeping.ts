/*
 * Answers two calls that write to the products table: one adds a product or patches a stored one,
 * the other marks one as archived and keeps its row. Both refuse by role before anything else,
 * then write inside `visit.change` under a summary. A save is compared with the stored product,
 * and the revision goes up only where something that decides how lines are made differs.
 */
import { isDeepStrictEqual } from "node:util";
import type { KitItem, ProductPart } from "../../../src/records/products";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { entities } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import type { StoredFlow, StoredProduct } from "./rows";
import { products } from "./tables";

/** What a line made from the product is made like. */
const HOW_IT_IS_MADE = ["options", "parts", "items", "flow"] as const;

/** Products are made, changed, copied and put away. */
export const keepingCalls = {
  "products:save": ({ productId, priceVariants, flow, ...given }, visit) => {
    refuseUnlessEditsJobs(visit);
    const { name } = given;
    // A new product needs more than blanks for a name. A change may leave the name out, and the
    // stored one then stays.
    if (productId ? name === null : !name?.trim()) throw new Refusal(422, "The product needs a name.");
    if (given.price != null && !visit.role.prices) throw new Refusal(403, "Ask the office to change prices.");
    return visit.change({ summary: `Saved the product ${name ?? ""}`.trim() }, ({ add, get, newId, patch }) => {
      const was = productId ? get(products, productId) : undefined;
      const members: Partial<StoredProduct> = {
        ...given,
        name: name?.trim() ?? was?.name ?? "",
        ...(flow && { flow: flow as StoredFlow }),
        ...(priceVariants && {
          priceVariants: priceVariants.map(({ name: level = "", amount, partyIds }) => ({
            id: newId("price-level"),
            name: level,
            amount,
            parties: partyIds.map((id) => ({ id, name: get(entities, id).name })),
          })),
        }),
      };
      if (!was)
        return add<StoredProduct>(products, { parts: [], items: [], revision: 1, ...members, name: members.name ?? "" })
          ._id;
      // Whoever sees no prices sends parts without them, and those keep what they cost.
      if (!visit.role.prices) {
        // This has to come before the comparison below, or parts sent without prices would differ
        // from the stored ones and raise the revision.
        members.parts = members.parts && priced(members.parts, was.parts);
        members.items = members.items && priced(members.items, was.items);
      }
      // Members that weren't sent count as unchanged. The comparison goes deep, so sending equal
      // parts again changes nothing.
      const isMadeAnew = HOW_IT_IS_MADE.some((key) => members[key] && !isDeepStrictEqual(members[key], was[key]));
      // A changed part takes revision 3 to 4 and keeps the flow of 3 in `earlierFlow`. Otherwise
      // `next` is false, which spreads to nothing.
      const next = isMadeAnew && { revision: was.revision + 1, earlierFlow: was.flow };
      return patch(products, was._id, { ...members, ...next })._id;
    });
  },

  "products:archive": ({ productId }, visit) => {
    refuseUnlessEditsJobs(visit);
    const { name } = visit.get(products, productId);
    visit.change({ summary: `Archived the product ${name}` }, ({ patch }) =>
      patch(products, productId, { archived: true }),
    );
  },
} satisfies Partial<Answers<typeof productsCalls>>;

/**
 * Matches by key and not by place, so parts that were put in another order keep their prices. A
 * stored price wins over a sent one, and the parts inside a kit's item go through the same again.
 */
function priced<Sent extends ProductPart | KitItem>(sent: Sent[], kept?: (ProductPart | KitItem)[] | null): Sent[] {
  return sent.map((one) => {
    const known = kept?.find(({ key }) => key === one.key);
    const parts = "parts" in one && one.parts && known && "parts" in known ? priced(one.parts, known.parts) : undefined;
    return { ...one, ...(known?.price !== undefined && { price: known.price }), ...(parts && { parts }) };
  });
}
