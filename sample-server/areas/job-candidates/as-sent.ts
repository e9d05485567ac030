import { differenceInCalendarDays, parseISO } from "date-fns";
import type { CandidateFact, JobCandidate } from "../../../src/records/job-candidates";
import { joined } from "../../../src/words/joined";
import { filled } from "../../engine/filled";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { seenThread } from "../inbox/mailboxes";
import { nameOf } from "../orgs/staff";
import type { AskedLine, StoredRequest } from "./rows";

/** So many days ahead something is needed soon. */
const SOON = 3;

export const isUrgent = ({ neededAsap, neededBy }: StoredRequest, { now }: Pick<Visit, "now">): boolean =>
  neededAsap === true || (neededBy !== undefined && differenceInCalendarDays(parseISO(neededBy), now) <= SOON);

export function asSent({ order, facts = [], mailbox, ...request }: StoredRequest, visit: Visit): JobCandidate {
  const { companyId = "", contactId = "", threadIds = [] } = request;
  return {
    ...request,
    companyName: visit.see(entities, companyId)?.name ?? request.companyName,
    contactName: visit.see(entities, contactId)?.name ?? request.contactName,
    neededSoon: isUrgent({ ...request, order }, visit),
    draft: { items: order.lines.map(asItem), facts: [...datesIn(request), ...facts] },
    ...(threadIds[0] && { mailVisible: !!seenThread(threadIds[0], visit) }),
    ...(mailbox && mailbox !== "shared" && { mailboxOwner: nameOf(mailbox, visit) }),
  };
}

function asItem(line: AskedLine) {
  const { name, quantity, width_mm, height_mm, material, specification } = filled(line);
  const size = width_mm && height_mm && `${width_mm} × ${height_mm} mm`;
  return { name, quantity, detail: joined([size, material, specification], ", ") || undefined };
}

const datesIn = ({ neededBy, neededWhy, reference }: Partial<StoredRequest>): CandidateFact[] => [
  ...(reference ? [{ key: "po_number", label: "Order number", type: "text", value: reference }] : []),
  ...(neededBy ? [{ key: "install_date", label: neededWhy ?? "Due date", type: "date", value: neededBy }] : []),
];
