import type { PriceForProduct, Product, SaveToProduct } from "@/records/products";
import { answers, mutation, nullable, number, optional, query, text } from "./call";

/** What the business makes again and again. */
export const productsCalls = {
  /** With a folder of null, those in none. `nextCursor` is there while more rows are. */
  "products:list": query(
    { text: optional(text), folder: optional(nullable(text)), limit: number },
    answers<{ rows: Product[]; nextCursor?: string }>(),
  ),
  /** Adds a part to a line; refused without a name. */
  "products:addPart": mutation({ itemId: text, name: nullable(text) }),
  /** The job's lines whose product has changed since. */
  "products:linesBehind": query({ jobId: text }, answers<{ lines: { lineId: string }[] }>()),
  /** The job's lines that differ from their product. */
  "products:linesDiffering": query({ jobId: text }, answers<{ lines: { lineId: string; productName: string }[] }>()),
  "products:saveToProductPreview": query({ lineId: text }, answers<SaveToProduct | null>()),
  /** Nothing when the line's price is no matter for its product. */
  "products:linePriceSave": query({ lineId: text }, answers<PriceForProduct | null>()),
  "products:savePriceFromLine": mutation({ lineId: text }),
};
