import { gotNoAnswer, unlessFound } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { readNow } from "@/app-frame/use-rpc";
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

/**
 * For what can be done to an invoice only once. A try without an answer may have done it, and then the next one is refused:
 * either way the invoice itself tells.
 */
export const unlessDone =
  <Found>(find: () => Promise<Found | undefined>) =>
  async (error: unknown): Promise<Found> => {
    if (gotNoAnswer(error)) return unlessFound(find)(error);
    const found = await find().catch(() => undefined);
    if (found === undefined) throw error;
    // The screen showed it as it was before.
    await refreshReads();
    return found;
  };
