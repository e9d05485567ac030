import { isDeepStrictEqual } from "node:util";
import { priceWasTyped } from "../../../src/records/line-prices";
import type { SaveToProductResult } from "../../../src/records/line-products";
import type { LineAttributes } from "../../../src/records/lines";
import { settle } from "../../../src/records/product-choices";
import type { Visit, Writer } from "../../engine/store";
import { getLine, type StoredLine, setOnLine } from "../lines/job-lines";
import { priceLine } from "../lines/prices/price-lines";
import { followLine } from "../routes/line-material";
import { differencesOf, othersFrom } from "./differences";
import { chosenOn, makesOf } from "./makes";
import type { Makes, StoredProduct } from "./rows";
import { products } from "./tables";

/** What a line and its product say of each thing in which they can differ. */
export const MEMBERS: Record<string, (keyof Makes)[]> = {
  size: ["width_mm", "height_mm"],
  material: ["material", "material_type_id", "material_options"],
  sides: ["sided"],
};

const pick = (from: Makes, names: (keyof Makes)[]): Makes =>
  Object.fromEntries(names.map((name) => [name, from[name]]));

/** Makes the named differences of a line its product's own, and on request that of the other lines being quoted. */
export function saveLine(
  records: Writer,
  visit: Visit,
  line: StoredLine,
  product: StoredProduct,
  keys: string[],
  updatesOthers: boolean,
): SaveToProductResult {
  const { attributes = {}, name } = line;
  const taken = differencesOf(line, product, records).filter(({ key }) => keys.includes(key));
  const flow = keys.reduce(
    (changed, key) => withMembers({ ...product, flow: changed }, attributes, MEMBERS[key] ?? []),
    product.flow,
  );
  const saved = records.patch(products, product._id, {
    ...(keys.includes("name") && { name }),
    flow,
    options: withNewSizes(product, flow),
    revision: product.revision + 1,
    earlierFlow: product.flow,
  });
  const isSame = { product_name: saved.name, product_revision: saved.revision };
  setOnLine(records, visit.now, line._id, isSame);

  const open = updatesOthers ? othersFrom(product, line._id, records).filter(({ isOpen }) => isOpen) : [];
  for (const { line: other } of open) {
    const changes = keys.map((key) => changeOn(other, product, saved, MEMBERS[key] ?? [], records));
    setOnLine(records, visit.now, other._id, Object.assign({}, ...changes, isSame));
    followLine(records, visit, other);
    if (!priceWasTyped(other.attributes)) priceLine(records, visit, getLine(records, other._id));
  }
  return {
    productName: saved.name,
    saved: taken.map(({ what }) => what.toLowerCase()),
    updated: open.length,
    failed: [],
  };
}

/** They stand with the choice that decides on them, or with the product itself. */
function withMembers(product: StoredProduct, line: LineAttributes, names: (keyof Makes)[]): StoredProduct["flow"] {
  const { flow = {}, options } = product;
  const members = pick(line, names);
  const chosen = Object.entries(settle(options, chosenOn(line).variant));
  const decides = chosen.find(([option, value]) => names.some((name) => flow.choices?.[option]?.[value]?.[name]));
  if (!decides) return { ...flow, makes: { ...flow.makes, ...members } };
  const [option, value] = decides;
  const values = flow.choices?.[option] ?? {};
  const changed = { ...values, [value]: { ...values[value], ...members } };
  return { ...flow, choices: { ...flow.choices, [option]: changed } };
}

const sizeLabel = ({ width_mm, height_mm }: Makes = {}) => `${width_mm} × ${height_mm} mm`;

/** A choice that is called after its size is called after the new one. */
const withNewSizes = ({ options = [], flow: before }: StoredProduct, after: StoredProduct["flow"]) =>
  options.map((option) => ({
    ...option,
    values: option.values?.map((value) => {
      const [old, now] = [before, after].map((flow) => sizeLabel(flow?.choices?.[option.key]?.[value.key]));
      return value.label === old && now ? { ...value, label: now } : value;
    }),
  }));

/** What a line takes from how its product is made now. What was set on the line by hand stays. */
export function changeOn(
  { attributes = {} }: StoredLine,
  before: StoredProduct,
  after: StoredProduct,
  names: (keyof Makes)[],
  records: Pick<Writer, "list">,
): Makes {
  const made = (product: StoredProduct) => pick(makesOf(product, chosenOn(attributes), records), names);
  return isDeepStrictEqual(pick(attributes, names), made(before)) ? made(after) : {};
}
