/** What a job's lines come to, in dollars. */
export interface JobTotals {
  subtotal?: number | null;
  /** With GST where it is added. */
  total?: number | null;
  /** What the rate card expects it to cost. */
  estimatedCost?: number | null;
  estimatedMarginPercent?: number | null;
}

/** What a figure rests on. */
export type FigureBasis = "estimate" | "quote" | "order" | "invoice" | "receipt";

/** What a job charged, what it cost and what is left, in dollars. */
export interface JobMargin {
  revenue?: number | null;
  revenueBasis?: FigureBasis | null;
  cost?: number | null;
  costBasis?: FigureBasis | null;
  margin?: number | null;
  marginPercent?: number | null;
  /** Why a figure is missing. */
  unknownReason?: string;
}
