/*
 * Reads a job's quotes and compares the latest with what the job would bill now. Stored quotes
 * keep their priced lines and GST in cents; `asSent` works out the total and turns both into
 * dollars. `changesSince` prices the job's present lines afresh, and sending uses it too, to
 * decide whether a quote can go out again as it is.
 */
import type { Quote } from "../../../src/records/quotes";
import type { quotesCalls } from "../../../src/server-calls/quotes";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { pageLinks } from "../document-links/tables";
import { sendersOf } from "../documents/paper-mail";
import { gstRate } from "../documents/settings";
import { entities } from "../entities/tables";
import { dollars } from "../lines/prices/money";
import { refuseUnlessPrices } from "../orgs/roles";
import { type Cents, toDollars, totalOf } from "../pricing/cents";
import { amountsOf, changesBetween, isSame, isUnpriced, jobLines, type LineChanges, priced } from "../pricing/papers";
import type { StoredQuote } from "./rows";
import { quotes } from "./tables";

/** A job's quotes, the newest first. */
export const quotesOf = (projectId: string, { list }: Pick<Visit, "list">): StoredQuote[] =>
  list(quotes, { projectId })
    .reverse()
    .sort((one, other) => other.sentAt - one.sentAt);

/**
 * Expiry is worked out at each reading and isn't a status: only a quote still marked `sent` can
 * expire.
 */
const isExpired = ({ status, validUntil }: StoredQuote, { now }: Visit): boolean =>
  status === "sent" && validUntil !== undefined && validUntil < now;

function asSent({ projectId: _job, lines, gst, ...quote }: StoredQuote, visit: Visit): Quote {
  // `views` doubles as the sign that the quote has a page link. A link opened 0 times is still
  // sent, as only undefined leaves it out.
  const { views, lastSeenAt } = visit.see(pageLinks, quote._id) ?? {};
  return {
    ...quote,
    total: toDollars(totalOf(amountsOf({ lines, gst }))),
    gst: toDollars(gst),
    expired: isExpired({ ...quote, projectId: _job, lines, gst }, visit),
    link: views === undefined ? undefined : { views, lastSeenAt },
  };
}

/**
 * Only a missing total reads as no price; zero is written as an amount.
 */
const price = (total?: Cents): string => (total === undefined ? "no price" : dollars(toDollars(total)));

/** What has changed on a job since a quote, line by line. */
const inWords = ({ added, removed, changed }: LineChanges): string[] => [
  ...added.map(({ description, total }) => `Added ${description}, ${price(total)}`),
  ...removed.map(({ description, total }) => `Took off ${description}, ${price(total)}`),
  ...changed.flatMap(({ was, now }) => [
    ...(was.description === now.description ? [] : [`${was.description} is now “${now.description}”`]),
    ...(was.quantity === now.quantity ? [] : [`${now.description}: ${was.quantity} are now ${now.quantity}`]),
    ...(was.total === now.total ? [] : [`${now.description}: ${price(was.total)} is now ${price(now.total)}`]),
  ]),
];

/** What is different on a job from what its latest quote says; nothing without one. */
export function changesSince(quote: StoredQuote | undefined, visit: Visit): LineChanges | undefined {
  if (!quote) return undefined;
  const now = priced(jobLines(quote.projectId, visit), gstRate(visit));
  const changes = changesBetween(quote.lines, now.lines);
  // A change in GST alone also counts, and then the lists returned may all be empty. Callers must
  // test for undefined, not for the number of changes.
  return isSame(changes) && quote.gst === now.gst ? undefined : changes;
}

export const quoteReads = {
  "quotes:forProject": ({ projectId }, visit) => {
    refuseUnlessPrices(visit);
    // Newest first, which the next line relies on. For equal times the stable sort keeps the
    // reversed order, so the quote listed later wins.
    const all = quotesOf(projectId, visit);
    const changes = changesSince(all[0], visit);
    return {
      quotes: all.map((quote) => asSent(quote, visit)),
      changedSinceSent: changes !== undefined,
      changes: changes ? inWords(changes).map((text) => ({ text })) : [],
      unpricedLines: jobLines(projectId, visit)
        .filter(isUnpriced)
        .map(({ lineId: id = "" }) => ({ id, ai: aiPriceOf(id, visit) })),
    };
  },

  "quotes:sendFrom": (_args, visit) => ({ senders: sendersOf(visit) }),
} satisfies Partial<Answers<typeof quotesCalls>>;

/** What AI prices has worked out for a line. */
function aiPriceOf(lineId: string, { see }: Visit): number | undefined {
  // The cast checks nothing. A line that isn't found, or has no such attribute, gives undefined.
  const found = see(entities, lineId)?.attributes?.ai_price as { total?: number } | undefined;
  return found?.total;
}
