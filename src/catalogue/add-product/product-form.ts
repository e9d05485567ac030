import { amount, amountToSend } from "@/records/amount";
import { fill, nameOnJob, type PartRow, resolve, settle, sizeOf } from "@/records/product-choices";
import { type FlowAnswers, isKit, type Product, type ProductVariant } from "@/records/products";
import { isSameValue } from "@/screen-kit/saving/same-value";
import type { ArgsOf } from "@/server-calls/all-calls";

/** How a product is to go on a job, as it is typed and picked. */
export interface ProductForm {
  /** Nothing until somebody types: until then it is called as its choices say. */
  name?: string;
  quantity: string;
  /** Of the whole line; empty for the product's own. */
  price: string;
  choice: ProductVariant;
  parts: PartRow[];
  /** The items of a kit that stay off the job. */
  leftOut: readonly string[];
  /** The price level that was picked. */
  level?: string;
  answers: FlowAnswers;
}

export const startForm = (product: Product): ProductForm => {
  const choice = settle(product.options);
  return { quantity: "1", price: "", choice, parts: fill(product, choice), leftOut: [], answers: {} };
};

/** What was typed on parts goes back to what the new choice gives; what was left off stays off. */
export function withChoice(form: ProductForm, product: Product, option: string, value: string): ProductForm {
  const choice = { ...form.choice, [option]: value };
  const wasLeftOff = ({ key }: PartRow) => form.parts.some((part) => part.key === key && part.skip);
  return { ...form, choice, parts: fill(product, choice).map((part) => ({ ...part, skip: wasLeftOff(part) })) };
}

export const withPart = (form: ProductForm, key: string, changes: Partial<PartRow>): ProductForm => ({
  ...form,
  parts: form.parts.map((part) => (part.key === key ? { ...part, ...changes } : part)),
});

/** Nothing is left to put on the job. */
export function leavesNothing({ parts, leftOut, choice }: ProductForm, product: Product): boolean {
  if (isKit(product)) return resolve(product, choice).items.every(({ key }) => leftOut.includes(key));
  return parts.length > 0 && parts.every(({ skip }) => skip);
}

/** What is asked for the price and the name that it would get. */
export const priceAsked = (
  { choice, quantity, answers, parts, leftOut }: ProductForm,
  { jobId, productId, priceVariantId }: Pick<ArgsOf<"products:priceToAdd">, "jobId" | "productId" | "priceVariantId">,
): ArgsOf<"products:priceToAdd"> => ({
  productId,
  jobId,
  variant: choice,
  quantity: amount(quantity) ?? 1,
  priceVariantId,
  answers: Object.keys(answers).length ? answers : undefined,
  parts: parts.map((part) => ({ key: part.key, quantity: amount(part.quantity), skip: part.skip })),
  excludeItems: leftOut.length ? [...leftOut] : undefined,
});

/**
 * The server prices the sizes that the product has. Where it is priced by what it is made of, another size costs something
 * else.
 */
export function isPriceKnown({ choice, parts }: ProductForm, product: Product): boolean {
  const own = fill(product, choice);
  const isResized = (part: PartRow) => {
    const before = own.find(({ key }) => key === part.key);
    return !part.skip && !!before && !isSameValue(sizeOf(part, parts), sizeOf(before, own));
  };
  return product.price != null || product.priceFrom != null || !parts.some(isResized);
}

export interface MadeLine {
  name: string;
  /** Nothing for the items of a kit, which the server counts. */
  quantity?: number;
}

/** The lines that it makes. */
export function linesOf({ choice, leftOut, quantity }: ProductForm, product: Product, name: string): MadeLine[] {
  const { items, label } = resolve(product, choice);
  return isKit(product)
    ? items.flatMap((item) => (leftOut.includes(item.key) ? [] : { name: item.name }))
    : [{ name: name.trim() || nameOnJob(product.name, label), quantity: amount(quantity) ?? 1 }];
}

/** What goes out for all that is typed and picked. A filled field that gives no number stops it. */
export function productToAdd(
  form: ProductForm,
  product: Product,
  { asksHowMade, seesPrices, ...known }: Known,
): ArgsOf<"products:addToJob"> {
  const { quantity, price, choice, answers, leftOut, parts } = form;
  return {
    ...known,
    productId: product._id,
    name: known.name.trim() || undefined,
    quantity: amountToSend(quantity),
    total: seesPrices && !isKit(product) ? amountToSend(price) : undefined,
    variant: Object.keys(choice).length ? choice : undefined,
    answers: asksHowMade ? answers : undefined,
    excludeItems: leftOut.length ? [...leftOut] : undefined,
    parts: parts.map((part) => {
      // The fields of a part that is left off are out of sight.
      const read = part.skip ? amount : amountToSend;
      const { width, height } = sizeOf(part, parts);
      return {
        key: part.key,
        quantity: read(part.quantity),
        width_mm: read(width),
        height_mm: read(height),
        skip: part.skip,
      };
    }),
  };
}

interface Known extends Pick<ArgsOf<"products:addToJob">, "jobId" | "priceVariantId"> {
  /** As it is shown. */
  name: string;
  asksHowMade: boolean;
  seesPrices: boolean;
}
