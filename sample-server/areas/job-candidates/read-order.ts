/*
 * Turns a stored request into a proposal for a job, with lines that say where they were read. The
 * position of a source in cited is what a line's citations point at, so the order of the two has
 * to match the numbers in asRead.
 */
import type { CitePlace, LineCite } from "../../../src/records/citations";
import type { JobProposal, ProposalLine } from "../../../src/records/job-proposals";
import { dayOf } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { threads } from "../inbox/tables";
import type { AskedLine, Order, StoredRequest } from "./rows";

/** What a request's e-mails come to as a job. The sources that its lines cite: the e-mail, then the table that came with it. */
export function readRequest(request: StoredRequest, { list }: Pick<Visit, "list">): JobProposal {
  const { order, threadIds = [], title, companyId, neededBy, reference, summary } = request;
  const [thread] = list(threads, { _id: threadIds[0] });
  // The latest message from outside, as an answer from the business doesn't ask for anything.
  const newest = thread?.messages.findLast(({ direction }) => direction === "inbound");
  const email: CitePlace = {
    kind: "email",
    name: newest?.from.name ?? newest?.from.email ?? "",
    when: newest && dayOf(new Date(newest.sentAt)),
  };
  const { table } = order;
  const via = { how: "attached", from: email.name, when: email.when };
  return {
    name: title,
    customerId: companyId,
    notes: summary,
    reference,
    dueDate: neededBy,
    cited: [email, ...(table ? [{ kind: "sheet", name: table.file, via }] : [])],
    lines: order.lines.map((line) => asRead(line, table)),
  };
}

function asRead({ said, row, misread, ...line }: AskedLine, table: Order["table"]): ProposalLine {
  // 1 is the table and 0 the e-mail. A row is cited just when the order has a table.
  const cite: LineCite[] = [
    ...(row && table ? [{ in: 1, said: row, at: table.at, head: table.head }] : []),
    ...(said ? [{ in: 0, said }] : []),
  ];
  // A misread number wins: the flags have 12 in their sentence but are proposed as 21, with that
  // sentence cited beside it.
  return { ...line, quantity: misread ?? line.quantity, cite };
}
