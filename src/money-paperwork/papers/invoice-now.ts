import { readNow } from "@/app-frame/reading/use-rpc";
import type { Invoice } from "@/records/invoices";

/** Stands in for what the server leaves out. */
const GAPS = { reference: "Invoice", lines: [], payments: [] } satisfies Partial<Invoice>;
export const withoutGaps = (invoices: Invoice[] | null): Invoice[] =>
  (invoices ?? []).map((invoice) => ({ ...GAPS, ...invoice }));

/** A job's invoices as they are now. */
export const invoicesNow = async (projectId: string): Promise<Invoice[]> =>
  withoutGaps(await readNow("invoices:forProject", { projectId }));

/** One of them; nothing once it is deleted. */
export const invoiceNow = async (invoiceId: string, projectId: string): Promise<Invoice | undefined> =>
  (await invoicesNow(projectId)).find(({ _id }) => _id === invoiceId);
