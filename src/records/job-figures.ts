/** What a job's lines come to, in dollars. */
export interface JobTotals {
  subtotal?: number;
  /** With GST where it is added. */
  total?: number;
  /** What the rate card expects it to cost. */
  estimatedCost?: number;
  estimatedMarginPercent?: number;
}

/** What a figure rests on. */
export type FigureBasis = "estimate" | "quote" | "order" | "invoice" | "receipt";

/** What a job charged, what it cost and what is left, in dollars. */
export interface JobMargin {
  revenue?: number;
  revenueBasis?: FigureBasis;
  cost?: number;
  costBasis?: FigureBasis;
  margin?: number;
  marginPercent?: number;
  /** Why a figure is missing. */
  unknownReason?: string;
}
