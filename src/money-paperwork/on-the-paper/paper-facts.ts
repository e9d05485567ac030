import { str } from "@/records/attributes";
import type { PricedPaper } from "@/records/document-settings";
import { type EntityDetail, linkedTo, PAYER_EDGE } from "@/records/entities";

/** Says where a field prints when that isn't on both papers. */
export function whereItPrints(
  papers: readonly PricedPaper[] = [],
  quoteOnly = "Only on the quote",
): string | undefined {
  const [onQuote, onInvoice] = [papers.includes("quote"), papers.includes("invoice")];
  if (onQuote && onInvoice) return undefined;
  if (onQuote) return quoteOnly;
  return onInvoice ? "Only on the invoice" : "Not on your quote or invoice";
}

type Around = Pick<EntityDetail, "entity" | "parent" | "related">;

/** Who stands on a job's quote and invoices. */
export function whoIsOnIt({ entity: job, parent, related }: Around) {
  const customer = related.find(({ direction, entity }) => direction === "out" && entity._id === parent?._id)?.entity;
  const payer = linkedTo(related, PAYER_EDGE, "company");
  const people = related
    .filter(({ direction, edge }) => direction === "in" && edge.kind === "belongs_to")
    .map(({ entity }) => entity)
    .filter(({ kind, status }) => kind === "person" && status !== "archived");
  const comparable = (name?: unknown) => str(name)?.trim().toLowerCase();
  const wanted = comparable(job.attributes?.contact_name);
  return {
    payer,
    people,
    attention: people.find(({ name }) => wanted && comparable(name) === wanted) ?? people[0],
    usualAddress: str(payer?.attributes?.address) ?? str(customer?.attributes?.address),
  };
}
