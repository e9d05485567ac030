/*
 * Finds a price for a line by asking four sources in a fixed order: its product, its material,
 * what the customer paid before and the rate card. Each source answers with either a price and the
 * facts behind it or a sentence saying why it has none, and that difference in type is how priceOf
 * tells them apart. The first price found wins unless the caller names an earlier source to
 * prefer. Nothing is written here; saving is left to the caller.
 */
import type { PriceSource } from "../../../../src/records/lines";
import type { PastLine, PriceWorking } from "../../../../src/records/price-working";
import { counted } from "../../../../src/words/counted";
import type { Visit } from "../../../engine/store";
import { allMaterials } from "../../material-types/with-items";
import { type OfProduct, priceOfProduct } from "../../products/price";
import { hasOtherSize } from "../../products/sizes";
import { products } from "../../products/tables";
import { areaOf, linePriceRows, type PriceRow, sumOf, type ToMake } from "./made-price";
import { dollars, inPieces, round } from "./money";
import { pastLinesLike } from "./past-lines";
import { rateFor } from "./rate-card";

export interface ToPrice extends ToMake {
  /** The line itself, once it is kept. */
  lineId?: string;
  name: string;
  /** What it is made of, in words. */
  material?: string;
  /** When it is made in parts. */
  parts?: (ToMake & { name: string; productPart?: string })[];
  product?: OfProduct;
  customerId?: string;
}

/** A price with what it rests on. */
interface FoundPrice {
  source: PriceSource;
  total: number;
  facts: string[];
  rows?: PriceRow[];
  pastLines?: PastLine[];
  /** Past lines were compared by the square metre. */
  bySqm?: boolean;
}

type Reader = Pick<Visit, "list">;

/** What one source says: its price, or why it has none. */
type Look = FoundPrice | string;

function fromProduct({ product: made = {}, quantity, parts = [], ...line }: ToPrice, { list }: Reader): Look {
  const [product] = list(products, { _id: made.productId });
  if (!product) return "It isn't made from a product";
  if (hasOtherSize(product, made.variant, line)) return `${product.name} has no price for this size`;
  const counts = Object.fromEntries(parts.map(({ productPart = "", quantity }) => [productPart, quantity]));
  const price = priceOfProduct(product, made, quantity, counts);
  return price ? { source: "product", ...price } : `${product.name} has no price of its own`;
}

function fromMaterial(wanted: ToPrice, reader: Reader): Look {
  const rows = linePriceRows(wanted, wanted.parts ?? [], allMaterials(reader));
  if (!rows.length) return wanted.materials.length ? "It needs a size, or its material a price" : "No material";
  const area = areaOf(wanted);
  // The total is a whole-cent piece price times the quantity, so it can differ from the sum of the
  // rows: $100 for 3 pieces gives $33.33 each and a total of $99.99.
  return {
    source: "material",
    total: inPieces(sumOf(rows), wanted.quantity),
    facts: [wanted.material, area && `${round(area)} m² each`].flatMap((fact) => fact || []),
    rows,
  };
}

function fromHistory(wanted: ToPrice, reader: Reader): Look {
  const pastLines = pastLinesLike(wanted, reader);
  // Only these shape the price, while the full list is returned with it. A line counts when either
  // side names no material.
  const alike = pastLines.filter((line) => line.counted);
  if (!alike.length) return "This customer hasn't had one";
  const area = areaOf(wanted);
  const isOtherSize = alike.some(
    ({ width_mm, height_mm }) => width_mm !== wanted.width_mm || height_mm !== wanted.height_mm,
  );
  // One counted line without a price per square metre is enough to fall back to prices per piece,
  // as the two can't be averaged together.
  const bySqm = Boolean(area && isOtherSize && alike.every(({ perSqm }) => perSqm));
  // Each line weighs the same, whatever its quantity. Prices of $104.39 and $114.39 per square
  // metre average $109.39, which makes $218.78 for a piece of 2 m².
  const average = alike.reduce((sum, { each = 0, perSqm = 0 }) => sum + (bySqm ? perSqm : each), 0) / alike.length;
  const each = round(bySqm && area ? average * area : average);
  return {
    source: "history",
    total: round(each * wanted.quantity),
    facts: [`${dollars(round(average))}${bySqm ? "/m²" : " each"} over ${counted(alike.length, "line")}`],
    pastLines,
    bySqm,
  };
}

function fromRateCard({ name, customerId, ...pieces }: ToPrice): Look {
  const rate = rateFor(name, customerId);
  const units = rate?.basis === "sqm" ? areaOf(pieces) : 1;
  if (!rate) return "Not on it";
  if (!units) return `${rate.name} is by the square metre, and it has no size`;
  // Rounding per piece comes before multiplying: 0.333 m² at $64 is $21.31, so 3 pieces cost
  // $63.93 and not $63.94.
  return {
    source: rate.customerId ? "override" : "rate_card",
    total: round(round(units * rate.rate) * pieces.quantity),
    facts: [
      `${rate.name}: ${dollars(rate.rate)}${rate.basis === "sqm" ? "/m²" : " each"}`,
      ...(rate.customerId ? ["This customer's own rate"] : []),
    ],
  };
}

/** Where a price can come from, in the order in which they are looked at. */
const SOURCES = [
  { key: "product", name: "Its product", label: "From its product", look: fromProduct },
  { key: "material", name: "Its material", label: "From its material", look: fromMaterial },
  { key: "history", name: "What this customer paid", label: "From recent jobs", look: fromHistory },
  { key: "rate_card", name: "The rate card", label: "From the rate card", look: fromRateCard },
] as const;

/** Looks for a price, source by source, and keeps what each said. The one that a price came from before goes first. */
export function priceOf(
  wanted: ToPrice,
  reader: Reader,
  before?: string,
): { found?: FoundPrice; working: PriceWorking } {
  // All sources are asked even after one has a price, because the working lists what each of them
  // said.
  const looks = SOURCES.map(({ look, ...source }) => {
    const said = look(wanted, reader);
    return { ...source, said, found: typeof said === "string" ? undefined : said };
  });
  // The earlier source is compared with the one in the found price, not with the key: a customer's
  // own rate is matched as "override", though the working calls it "rate_card". If that source has
  // no price any more, the usual order decides.
  const used = looks.find(({ found }) => found && found.source === before) ?? looks.find(({ found }) => found);
  const found = used?.found;
  const { quantity } = wanted;
  const working: PriceWorking = {
    source: used?.key ?? "none",
    label: used?.label ?? "Nothing to price it from",
    total: found?.total,
    unitPrice: found && round(found.total / quantity),
    quantity,
    facts: found?.facts ?? [],
    pastLines: found?.pastLines ?? [],
    history: found?.bySqm ? { basis: "sqm" } : undefined,
    steps: looks.map(({ key, name, said }) => ({
      key,
      name,
      result: typeof said === "string" ? said : dollars(said.total),
      used: key === used?.key,
    })),
  };
  return { found, working };
}
