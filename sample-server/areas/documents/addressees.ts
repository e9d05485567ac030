import { fold } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { customerOf, textOf } from "../entities/jobs";
import type { StoredEntity } from "../entities/rows";
import { entities, links } from "../entities/tables";
import { asIssued } from "../invoices/reads";
import { invoices } from "../invoices/tables";

/** The company that pays for a job, where that isn't its customer. */
export function payerOf({ _id, parentId }: StoredEntity, { list, see }: Visit): StoredEntity | undefined {
  const [link] = list(links, { fromId: _id, kind: "bill_to" });
  return link && link.toId !== parentId ? see(entities, link.toId) : undefined;
}

/** The people of a job or company; first whom a job's papers are addressed to. */
export function peopleOf({ _id, attributes }: StoredEntity, { list, see }: Visit): StoredEntity[] {
  const wanted = fold(textOf(attributes?.contact_name) ?? "");
  const isWanted = ({ name }: StoredEntity) => Number(fold(name) === wanted);
  return list(links, { toId: _id })
    .flatMap(({ fromId }) => see(entities, fromId) ?? [])
    .filter(({ kind, status }) => kind === "person" && status !== "archived")
    .sort((one, other) => isWanted(other) - isWanted(one));
}

/** Whose people a job's quote or invoice is e-mailed to, and at which company: the bills go to whoever pays. */
export function mailedTo(
  jobId: string,
  invoiceId: string | undefined,
  visit: Visit,
): [record: StoredEntity, company?: StoredEntity] {
  const invoice = invoiceId ? visit.get(invoices, invoiceId) : undefined;
  return asIssued(invoice, visit, () => {
    const job = visit.get(entities, jobId);
    const payer = invoice && payerOf(job, visit);
    return payer ? [payer, payer] : [job, customerOf(job, visit)];
  });
}
