/*
 * Turns a unit price typed on a line back into the price that the product itself would need, and
 * stores it where the product keeps it. Both calls rest on savedPrice, which asks holderOf for the
 * kit item, option value or product that holds the price, and finds the other lines priced from
 * the same holder. The preview only compares and reports, while the save patches the product and
 * then prices the lines from it.
 */
import { type LineAttributes, lineAttributes, pieces } from "../../../src/records/lines";
import { choiceLabel, chosenValues } from "../../../src/records/product-choices";
import type { KitItem, OptionValue } from "../../../src/records/products";
import type { productsCalls } from "../../../src/server-calls/products";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { getLine, linesOf, type StoredLine } from "../lines/job-lines";
import { round } from "../lines/prices/money";
import { priceLine } from "../lines/prices/price-lines";
import { refuseUnlessPrices, refuseUnlessRunsJobs } from "../orgs/roles";
import { productOf } from "./differences";
import { asOfProduct, levelOf, pricedValue, termsOf } from "./price";
import type { StoredProduct } from "./rows";
import { hasOtherSize, sizeValue } from "./sizes";
import { products } from "./tables";

/** Making a price that was typed on a line its product's own, for the size that was chosen. */
export const savingPriceCalls = {
  "products:linePriceSave": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    const line = getLine(visit, lineId);
    const { unit_price: newPrice, price_source } = lineAttributes(line);
    const saved = savedPrice(line, visit);
    // A typed price of 0 counts as none here, and a price that already came from the product has
    // nothing to save.
    if (!saved || !newPrice || price_source !== "typed") return null;
    // The pricing is only tried out, to learn what the product would ask today. It comes as a
    // total for the line, so it is divided by the pieces: 120 for 4 pieces is 30 each.
    const now = visit.tryOut((records) => priceLine(records, visit, line, "product"));
    const productPrice = now && round(now / pieces(line));
    if (newPrice === productPrice) return null;
    return {
      newPrice,
      productName: saved.product.name,
      choiceLabel: saved.label,
      productPrice,
      others: saved.others.map(({ _id: id, name }) => ({ id, name })),
    };
  },

  "products:savePriceFromLine": ({ lineId }, visit) => {
    refuseUnlessPrices(visit);
    refuseUnlessRunsJobs(visit, "to change products");
    const line = getLine(visit, lineId);
    const saved = savedPrice(line, visit);
    // This also covers a price that would come out at zero or less for the product, for which
    // savedPrice gives nothing.
    if (!saved) throw new Refusal(422, "The line has no product, or no price for it.");
    const { product, changed, others } = saved;
    visit.change({ entityId: lineId, summary: `Changed the price of ${product.name}`, kind: "money" }, (records) => {
      // The product has to be patched before the loop, because the lines are then priced from it.
      // The line itself goes first, so its typed price gives way to the product's.
      records.patch(products, product._id, changed);
      for (const { _id } of [line, ...others]) priceLine(records, visit, getLine(records, _id), "product");
    });
  },
} satisfies Partial<Answers<typeof productsCalls>>;

/**
 * Where a product keeps the price of a line: with the item of a kit, with the choice that decides on it, or by itself.
 * What one customer pays, or another size costs, has no place there.
 */
function holderOf(
  product: StoredProduct,
  attributes: LineAttributes,
): KitItem | OptionValue | StoredProduct | undefined {
  const made = asOfProduct(attributes);
  // Nothing is returned for a price that belongs to a level, or for a size other than the chosen
  // one. Saving it would change what everybody else pays.
  if (levelOf(product, made) || hasOtherSize(product, made.variant, attributes)) return undefined;
  // For a kit item the search ends here: if the product no longer has that item, there is no
  // holder and nothing can be saved.
  if (made.itemKey !== undefined) return product.items?.find(({ key }) => key === made.itemKey);
  // The first that exists wins: a chosen value with a price, then the value that sets the size,
  // then the product itself.
  return pricedValue(chosenValues(product.options, made.variant)) ?? sizeValue(product, made.variant) ?? product;
}

/** What saving a line's price to its product changes, there and on the other lines of the job. */
function savedPrice(line: StoredLine, reader: Pick<Visit, "list">) {
  const attributes = lineAttributes(line);
  const product = productOf(line, reader);
  const holder = product && holderOf(product, attributes);
  if (!holder || !attributes.unit_price) return undefined;
  const { chosen, added, share } = termsOf(product, asOfProduct(attributes), pieces(line));
  // The line's price is undone in reverse: with a unit price of 50, a share of 0.5 and 20 added,
  // 50 / 0.5 - 20 gives 80 for the holder.
  const price = round(attributes.unit_price / share - added);
  if (price <= 0) return undefined;
  // The holder is recognised by identity, not by key, so holderOf must hand back the product's own
  // objects. A copy would match nothing, and the price would be lost without an error.
  const withPrice = <One extends object>(one: One): One => (one === holder ? { ...one, price } : one);
  return {
    product,
    label:
      product.items?.find((item) => item === holder)?.name ??
      choiceLabel(chosen.filter((value) => value === holder || value.price_delta)),
    changed: {
      price: holder === product ? price : product.price,
      items: product.items?.map(withPrice),
      options: product.options?.map((option) => ({ ...option, values: option.values?.map(withPrice) })),
    },
    others: linesOf(line.parentId ?? "", reader).filter(
      (other) =>
        other._id !== line._id &&
        other.attributes?.product_id === product._id &&
        other.attributes.price_source === "product" &&
        holderOf(product, other.attributes) === holder,
    ),
  };
}
