/** What the business makes again and again. */
export interface Product {
  _id: string;
  name: string;
}

/** How a line differs from the product that it is made from. */
export interface ProductDifference {
  key: string;
  what: string;
  summary: string;
  hint?: string;
  /** Chosen from the start. */
  ticked: boolean;
  /** It makes the line differ; the others only could go along. */
  counts: boolean;
}

/** What saving a line back to its product would do. */
export interface SaveToProduct {
  lineId: string;
  lineName: string;
  productName: string;
  /** The product has changed since the line was made from it. */
  behind: boolean;
  maySave: boolean;
  differences: ProductDifference[];
  /** Other lines that are made from it and aren't finished. */
  open: { name: string; sameJob: boolean; jobName: string }[];
  /** How many others are on jobs whose quote has gone out. */
  settled: number;
}

/** A price that was typed on a line and could become its product's. Money is in dollars ex GST. */
export interface PriceForProduct {
  newPrice: number;
  productName: string;
  choiceLabel?: string;
  productPrice: number | null;
  /** How many other lines of the job are priced from the product. */
  others: number;
}
