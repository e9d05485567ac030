import type { Numbering } from "../../../src/records/numbering";
import { type Row, table } from "../../engine/table";

/** What the business has chosen. That quotes have numbers of their own stands among its settings. */
interface StoredNumbering extends Row, Pick<Numbering, "invoices" | "nextQuote" | "nextInvoice"> {
  nextJob?: number;
}

/** The one record of its table. */
export const NUMBERING = "numbering";

export const numberings = table<StoredNumbering>("numbering", () => [{ _id: NUMBERING, nextInvoice: 7893 }]);
