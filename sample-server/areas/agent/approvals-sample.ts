/*
 * Makes the drafts of the sample business: work that the assistant has prepared and that somebody
 * is to approve or turn down. They are written down without an id or a time, and the last step
 * fills these in from each draft's place in the list. What stands in a payload is what
 * approvals.ts reads when the draft is approved, so the fields of a kind have to fit what is
 * carried out there. Times are reckoned from the business that is passed in.
 */
import type { Approval } from "../../../src/records/approvals";
import type { Business } from "../../engine/business";

/**
 * Which table `about` points into depends on the kind: an invoice for send_invoice_email, an event
 * for delete_calendar_event, a job for send_quote_email. It has to be read together with `kind`. A
 * reply needs none, since its payload names the conversation.
 */
export interface StoredApproval extends Approval {
  /** For whom it was drafted. */
  staffId: string;
  /** The job that it is for, or whose quote it sends; the invoice or the event. */
  about?: string;
  /**
   * Missing means that it still waits. Both a yes and a no set it, and the draft stays in the
   * table, so a second decision can be told from an unknown id.
   */
  isDecided?: boolean;
}

/** Who gets a copy of every paper. */
const COPIED = {
  cc: ["sofia@harbourlanesigns.example"],
  copies: [{ name: "Sofia Marino", email: "sofia@harbourlanesigns.example" }],
};

/** One draft of each kind, and one of a kind that the app doesn't know yet; and two that the owner's feed shows. */
export const sampleApprovals = ({ at, past }: Business): StoredApproval[] => {
  // The payload carries text, not a number. Approving turns it back with Date.parse, which gives
  // the same instant, as toISOString writes UTC with its mark.
  const eventDay = (time: `${number}:${number}`) => new Date(at(6, time)).toISOString();
  // The order matters: ids come from it, and the tests ask for approval-2 (the invoice) and
  // approval-9 (the quote) by id. A new draft belongs at the end. One without a staffId goes to
  // the office.
  const drafts: (Omit<StoredApproval, "_id" | "_creationTime" | "staffId"> & { staffId?: string })[] = [
    {
      kind: "send_email",
      summary: "Reply about the summit's running order",
      supersedes: 2,
      payload: {
        threadId: "thread-summit-10",
        to: ["priya@fieldworkevents.example"],
        cc: ["dock.office@wharfside.example"],
        subject: "Re: Floor plan, third version",
        body: "Hi Priya,\n\nThanks, the third version is on the job. The two new doors don't change any of the signs.\n\nThe wayfinding goes up from 6:30.",
      },
    },
    {
      staffId: "owner",
      about: "invoice-1030-2",
      kind: "send_invoice_email",
      summary: "Send invoice JI1030-2 to Oak & Ash Property",
      payload: {
        to: ["accounts@oakandash.example"],
        ...COPIED,
        people: { to: [{ name: "Oak & Ash accounts", email: "accounts@oakandash.example" }] },
        from: "Grace Okafor, Harbour Lane Signs",
        subject: "Invoice JI1030-2 for the auction boards",
        attachment: "Oak & Ash Property - JI1030-2.pdf",
        body: "Hello,\n\nPlease find the invoice for the auction boards attached.",
        // biome-ignore lint/suspicious/noThenProperty: that is the name that the server gives it.
        then: "Then the job moves to Invoiced.",
      },
    },
    {
      kind: "create_calendar_event",
      summary: "Site measure at the Ellery Hotel",
      payload: {
        title: "Measure the Grand Ballroom with the hotel's events team and the lighting people",
        startIso: eventDay("09:30"),
        endIso: eventDay("10:15"),
        location: "88 Macquarie Street, Sydney NSW 2000",
        attendees: ["oliver.pratt@elleryhotel.example", "dan@harbourlanesigns.example"],
        description: "Ask for the loading dock key at the front desk.",
      },
    },
    {
      kind: "send_sms",
      summary: "Text Goran that the hoarding panels are on their way",
      payload: { to: ["0491 571 491"], body: "The hoarding panels are on the truck. Tevita is there by 10." },
    },
    {
      about: "event-5",
      kind: "delete_calendar_event",
      summary: "Take the site visit in Marrickville out of the calendar",
    },
    {
      kind: "create_spreadsheet",
      summary: "Make a spreadsheet of this year's sponsors",
      payload: { title: "Sponsors 2026, with logos and contacts" },
    },
    { kind: "order_lunch", summary: "Order lunch for the crew at Wharfside" },
    {
      staffId: "owner",
      kind: "send_email",
      summary: "Reply about the signs at the wharves",
      payload: {
        threadId: "thread-everything",
        to: ["ruth.okello@riverside.example"],
        subject: "Re: Wharf signs: everything",
        body: "Hi Ruth,\n\nThe new tower numbers go up with the next round, on the first dry day.",
      },
    },
    {
      staffId: "owner",
      about: "job-1073",
      kind: "send_quote_email",
      summary: "Send quote Q1073 to The Ellery Hotel",
      payload: {
        to: ["oliver.pratt@elleryhotel.example"],
        ...COPIED,
        people: { to: [{ name: "Oliver Pratt", email: "oliver.pratt@elleryhotel.example" }] },
        from: "Grace Okafor, Harbour Lane Signs",
        subject: "Quote for the car park numbers",
        attachment: "The Ellery Hotel - Q1073.pdf",
        body: "Hi Oliver,\n\nHere is the quote for the car park numbers. It holds for 30 days.",
      },
    },
  ];
  // The default staffId stands before the spread, so that a draft's own replaces it. The eighth
  // draft has index 7, and 7 % 7 is 0, so it is as new as the first; the ninth is an hour older,
  // like the second. The seventh is the oldest, by six hours.
  return drafts.map((draft, index) => ({
    staffId: "office",
    ...draft,
    _id: `approval-${index + 1}`,
    // An hour apart, and the owner's reply is as new as the office's.
    _creationTime: past(0, "07:40") - (index % 7) * 3_600_000,
  }));
};
