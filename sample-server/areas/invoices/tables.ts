import type { Viewer } from "../../engine/staff";
import { table } from "../../engine/table";
import type { StoredInvoice, StoredPayment } from "./rows";
import { sampleInvoices, samplePayments } from "./sample";

const ifPriced = <R>(record: R, { role }: Viewer): R | undefined => (role.prices ? record : undefined);

/** The jobs' invoices, and the money that came in against them. Only those who see prices are told of them. */
export const invoices = table<StoredInvoice>("invoice", sampleInvoices, ifPriced);
export const payments = table<StoredPayment>("payment", samplePayments, ifPriced);
