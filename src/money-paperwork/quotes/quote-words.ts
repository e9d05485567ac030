/*
 * Turns a quote into the words and the colour it is shown with. `quoteLook` takes the entry for
 * the status from a table and adds the day and the expiry; `quoteFacts` lists the details that fit
 * the status. Both work from the quote and the `now` they are given, and keep no state.
 */
import type { Quote, QuoteStatus } from "@/records/quotes";
import type { Instant } from "@/records/time";
import type { Palette } from "@/screen-kit/theme-tokens";
import { day } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import { customerSeen } from "../papers/page-link";

interface StatusLook {
  says: (quote: Quote, now: Instant) => string;
  /** The colour of its dot. */
  color: keyof Palette;
  /** It no longer counts. */
  faded?: true;
}

const QUOTE_STATUSES: Record<QuoteStatus, StatusLook> = {
  draft: { says: () => "Draft — not sent yet", color: "muted" },
  sent: { says: ({ expired }) => (expired ? "Expired" : "Waiting to hear"), color: "warning" },
  accepted: {
    says: ({ acceptedAt, acceptedName }, now) =>
      joined(["Accepted", acceptedAt && day(acceptedAt, now), acceptedName && `by ${acceptedName}`], " "),
    color: "success",
  },
  declined: { says: () => "Turned down", color: "muted", faded: true },
  superseded: { says: () => "Replaced by a newer one", color: "muted", faded: true },
};

/** How a quote's row looks: its line, the colour of its dot, and whether its total is faded. */
export function quoteLook(quote: Quote, now: Instant) {
  // A status that the table lacks at run time gets the superseded look; without the fallback,
  // taking undefined apart would throw.
  const { says, color, faded = false } = QUOTE_STATUSES[quote.status] ?? QUOTE_STATUSES.superseded;
  const went = quote.status === "draft" ? "Made" : "Sent";
  // Expiry overrides the table's "warning" with "danger", but only while the status is "sent".
  return {
    line: [`${went} ${day(quote.sentAt, now)}`.trim(), says(quote, now)].join(" · "),
    color: quote.status === "sent" && quote.expired ? ("danger" as const) : color,
    faded,
  };
}

/**
 * Decides both the fact about the customer's visits and, as `hasPageForCustomer`, the link to the
 * page, so the two follow one rule.
 */
const isOut = ({ status }: Quote): boolean => status === "sent" || status === "accepted";

/** What there is to know of a quote, line by line. */
export function quoteFacts(quote: Quote, now: Instant): string[] {
  const { status, sentTo, validUntil, expired, depositPercent, termsLabel, acceptedPo, declineReason } = quote;
  const deposit = depositPercent ? `${inDigits(depositPercent)}% deposit` : undefined;
  // The order here is the order shown. Entries that come out falsy are dropped at the end, so a
  // deposit of 0 leaves just the terms.
  return [
    status !== "draft" && sentTo && `Sent to ${sentTo}`,
    status === "sent" && validUntil && `${expired ? "Held" : "Holds"} until ${day(validUntil, now)}`,
    joined([deposit, termsLabel]),
    status === "accepted" && quote.acceptedVia === "portal" && "They accepted it on their customer portal",
    acceptedPo && `Order number ${acceptedPo}`,
    status === "declined" && declineReason && `Why: ${declineReason}`,
    isOut(quote) && customerSeen(quote.link, now),
  ].flatMap((fact) => fact || []);
}

export const hasPageForCustomer = isOut;
