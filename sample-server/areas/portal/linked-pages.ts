/*
 * Serves two pages that open by a token in the address instead of a sign-in: a job's install sheet
 * and the customer's portal page. A request goes through linkedPage, which finds the link by its
 * token, reads as the owner and hands both to a show function. The link's _id is the job's id, so
 * it leads straight to the job. An unknown token, an absent owner and a job that can't be seen all
 * end in the same 404 page.
 */
import { installAddressOf } from "../../../src/records/places";
import type { Instant } from "../../../src/records/time";
import { joined } from "../../../src/words/joined";
import { type Addresses, anyone } from "../../engine/addresses";
import { escaped, page } from "../../engine/page";
import type { Visit } from "../../engine/store";
import type { Row, Table } from "../../engine/table";
import { addressOf, jobCalls } from "../entities/jobs";
import { entities } from "../entities/tables";
import { datesOf } from "../job-dates/dates-of-jobs";
import { whenOf } from "../job-dates/when-of";
import { activeLinesOf } from "../lines/job-lines";
import { staff } from "../orgs/staff";
import { customerLinks, installerLinks } from "./tables";

interface Link extends Row {
  token: string;
  lastSeenAt?: Instant;
}

/** What a link opens for whoever has it. Nobody is signed in there, so the business's owner reads for them. */
export const linkedPage = <L extends Link>(links: Table<L>, show: (link: L, visit: Visit) => Response | undefined) =>
  anyone(({ store }, _request, token) => {
    const link = store.list(links).find((one) => one.token === token);
    const owner = store.find(staff, "owner");
    const visit = owner && store.visit(owner);
    const shown = link && visit && show(link, visit);
    if (!shown)
      return page("No longer available", "<h1>This link is no longer available</h1><p>Ask us for a new one.</p>", 404);
    // Stands after the check on shown, so a link whose job is gone keeps its old time. The casts
    // let one patch of Link's own field serve every kind of link.
    visit.quietly(({ patch }) => patch<Link>(links as unknown as Table<Link>, link._id, { lastSeenAt: visit.now }));
    return shown;
  });

/** Where, when, who to ring and every item with what is noted for its install, never prices. */
function installPage(jobId: string, visit: Visit): Response | undefined {
  const job = visit.see(entities, jobId);
  if (!job) return undefined;
  // Install dates that are done drop out, so the sheet names only the days still to come or still
  // open.
  const days = datesOf(job, visit).filter(({ kind, done }) => kind === "install" && !done);
  const people = jobCalls["entities:installContacts"]({ jobId }, visit);
  const facts = [
    installAddressOf(job.attributes, addressOf(visit.see(entities, job.venueId ?? ""))),
    ...days.map((date) => whenOf(date, "EEEE d MMMM")),
    ...people.map(({ name, mobile }) => joined([name, mobile], ", ")),
  ];
  // A line without a quantity counts as one, as in "1 × Name".
  const items = activeLinesOf(jobId, visit).map(({ name, attributes: { quantity = 1, install_notes } = {} }) =>
    joined([`${quantity} × ${name}`, install_notes], ": "),
  );
  // Escapes each text before the joining, so that the <br> between them stays markup. Missing and
  // empty texts drop out and leave no blank line.
  const list = (texts: (string | undefined)[]) =>
    texts
      .map((text) => text && escaped(text))
      .filter(Boolean)
      .join("<br>");
  return page("Install", `<h1>${escaped(job.name)}</h1><p>${list(facts)}</p><p>${list(items)}</p>`);
}

export const linkedPages: Addresses = {
  "GET /install/:token": linkedPage(installerLinks, ({ _id }, visit) => installPage(_id, visit)),

  // It has no doors here, so it tells nothing of the job.
  "GET /portal/:token": linkedPage(customerLinks, ({ _id }, { see }) =>
    see(entities, _id)
      ? page(
          "Customer portal",
          `<h1>Customer portal</h1><p>Here you send us artwork, check the proofs and approve them.
          The sample business shows nothing more of it.</p>`,
        )
      : undefined,
  ),
};
