/*
 * Pins down how a quote is worded: its row line, the colour of its dot and its list of facts. Each
 * case overrides a few members of a base quote sent on 2 March, seen from noon on 20 March.
 */
import type { Quote } from "@/records/quotes";
import { quoteFacts, quoteLook } from "./quote-words";

const now = new Date(2026, 2, 20, 12).getTime();
/**
 * Months count from 0, so these are 2 and 6 March. `later` lies before `now`, yet the second case
 * says "Holds until": the wording goes by the `expired` flag, not by comparing dates.
 */
const [then, later] = [new Date(2026, 2, 2, 9).getTime(), new Date(2026, 2, 6, 9).getTime()];
const quote = (members: Partial<Quote>): Quote => ({
  _id: "1",
  reference: "Q12",
  status: "sent",
  total: 900,
  sentAt: then,
  ...members,
});

test.each<[Partial<Quote>, string, string, string[]]>([
  [{ status: "draft", sentTo: "Ann", validUntil: later }, "Made Mon 2 Mar · Draft — not sent yet", "muted", []],
  [
    { sentTo: "Ann", validUntil: later, depositPercent: 50, termsLabel: "COD", link: { views: 2, lastSeenAt: later } },
    "Sent Mon 2 Mar · Waiting to hear",
    "warning",
    ["Sent to Ann", "Holds until Fri 6 Mar", "50% deposit · COD", "Opened by the customer twice, last Fri 6 Mar"],
  ],
  [{ expired: true, validUntil: later }, "Sent Mon 2 Mar · Expired", "danger", ["Held until Fri 6 Mar"]],
  [
    { status: "accepted", acceptedAt: later, acceptedName: "Ann", acceptedVia: "portal", acceptedPo: "77" },
    "Sent Mon 2 Mar · Accepted Fri 6 Mar by Ann",
    "success",
    ["They accepted it on their customer portal", "Order number 77"],
  ],
  [{ status: "declined", declineReason: "Too dear" }, "Sent Mon 2 Mar · Turned down", "muted", ["Why: Too dear"]],
])("how a quote stands: %j", (members, line, color, facts) => {
  expect(quoteLook(quote(members), now)).toMatchObject({ line, color });
  // Compares the whole list in order, so a fact too many fails as well.
  expect(quoteFacts(quote(members), now)).toEqual(facts);
});
