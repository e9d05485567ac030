import { str } from "@/records/attributes";
import type { LineAttributes } from "@/records/lines";
import type { FlowAnswers, ProductVariant } from "@/records/products";

/** What a line says of the product that it is. */
export interface ProductNow {
  /** Without one, it is no product. */
  id?: string;
  name?: string;
  /** Its choices in words. */
  label?: string;
  variant?: ProductVariant;
  answers?: FlowAnswers;
}

const text = (value: unknown) => (typeof value === "string" ? str(value)?.trim() : undefined);

const map = <Value extends object>(value?: Value): Value | undefined =>
  value && typeof value === "object" && !Array.isArray(value) ? value : undefined;

export const productNow = (attributes: LineAttributes): ProductNow => ({
  id: text(attributes.product_id) ?? text(attributes.from_product),
  name: text(attributes.product_name),
  label: text(attributes.variant_label),
  variant: map(attributes.variant),
  answers: map(attributes.flow_answers),
});
