import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import type { CandidateFact, CandidateItem, JobCandidate } from "@/records/job-candidates";
import { type Instant, isDay, momentAt } from "@/records/time";
import { dateAs } from "@/screen-kit/words";
import { capitalised } from "@/words/capitalised";
import { inDigits } from "@/words/counted";

/** "Mon 3 Mar". */
const shortDate = (date: Date) => dateAs(date, "EEE d MMM");

/** When it is needed: "ASAP", "tomorrow", "by Mon 3 Mar". */
export function neededWords({ neededAsap, neededBy }: JobCandidate, now: Instant): string {
  if (neededAsap) return "ASAP";
  if (!isDay(neededBy)) return "";
  const date = momentAt(neededBy, "12:00");
  const days = differenceInCalendarDays(date, now);
  if (days === 0) return "today";
  return days === 1 ? "tomorrow" : `by ${shortDate(date)}`;
}

/** Who asks: the company, and the person where that isn't the same. */
export const sendersOf = ({ companyName, contactName }: JobCandidate): string[] => [
  ...new Set([companyName, contactName].flatMap((name) => name || [])),
];

export const fromWords = (request: JobCandidate): string => sendersOf(request).join(" · ");

const NAMED = 3;

/** "4 × Menu board, Banner and 2 more". */
export function itemsWords(items: CandidateItem[], max = NAMED): string {
  const named = items.slice(0, max).map(({ name, quantity }) => (quantity ? `${inDigits(quantity)} × ${name}` : name));
  const more = items.length - named.length;
  return named.join(", ") + (more > 0 ? ` and ${more} more` : "");
}

const CHASES = [
  ["Following up", "they've followed up"],
  ["Asked a question", "they asked a question"],
] as const;

/** How long they have waited, and whether they have asked again. */
export function waitedWords({ priorityReasons = [] }: JobCandidate): string | undefined {
  const waited = priorityReasons.find((reason) => reason.startsWith("Waiting "));
  const [chased] = CHASES.flatMap(([reason, words]) => (priorityReasons.includes(reason) ? words : []));
  if (waited) return chased ? `${waited}, and ${chased}` : waited;
  return chased && capitalised(chased);
}

/** Their company has had jobs with the business. */
export const existingCustomer = ({ priorityReasons }: JobCandidate): boolean =>
  priorityReasons?.includes("Existing customer") ?? false;

/** What people look for first. */
const FACT_ORDER = ["install_date", "due_date", "event_date", "site_address", "install_address", "po_number"];

const placeOf = ({ key }: CandidateFact) => (FACT_ORDER.includes(key) ? FACT_ORDER.indexOf(key) : FACT_ORDER.length);

/** Amounts of money aren't for everybody, so they are left out. */
export const factsInOrder = (facts: CandidateFact[] = []): CandidateFact[] =>
  facts.filter(({ type, value }) => value && type !== "money").sort((one, other) => placeOf(one) - placeOf(other));

const isDated = ({ type }: CandidateFact) => type === "date" || type === "datetime";

export function factValue(fact: CandidateFact): string {
  const { value } = fact;
  if (!isDated(fact) || !isDay(value.slice(0, 10))) return value;
  const date = isDay(value) ? momentAt(value, "12:00") : new Date(value);
  return Number.isNaN(date.getTime()) ? value : shortDate(date);
}

/** The fact that tells when it is needed. */
export function neededFact(
  { neededAsap, neededBy, neededWhy }: JobCandidate,
  facts: CandidateFact[],
): CandidateFact | undefined {
  if (!neededBy || neededAsap) return undefined;
  return facts.find(
    (fact) => isDated(fact) && fact.value.startsWith(neededBy) && (!neededWhy || fact.label === neededWhy),
  );
}

/** Why the server takes it for a job that is there already, as a sentence. */
export function sameJobWhy(text = ""): string {
  const words = text.trim().replace(/\.$/, "");
  return words && `${capitalised(words)}.`;
}

/** Of one that was set aside since another is about the same. */
export const mergedWords = ({ dismissedReason }: JobCandidate): string | undefined =>
  dismissedReason?.startsWith("Merged into") ? "Merged with another request about the same work." : undefined;
