import type { FieldSuggestion } from "@/records/job-suggestions";
import { dayOf, isDay } from "@/records/time";
import { dayAs } from "@/screen-kit/days/day-words";
import { toDate } from "@/screen-kit/words";

const MOST = 60;

const holdsDate = ({ field, type = "" }: FieldSuggestion): boolean =>
  type === "date" || type === "datetime" || field.endsWith("_date");

/** The proposed value as it is shown: "Thu 14 Jan", or the words, cut where they are long. */
export function shownValue(suggestion: FieldSuggestion): string {
  const { value = "" } = suggestion;
  const date = holdsDate(suggestion) ? toDate(value) : undefined;
  // A day alone is the same day wherever the phone is.
  if (date) return dayAs(isDay(value) ? value : dayOf(date), "EEE d MMM");
  return value.length > MOST ? `${value.slice(0, MOST - 2)}…` : value;
}

/** Who said it, and how: "Amira Haddad: “Half past nine suits us.”". */
export function saidWords(suggestion: FieldSuggestion): string {
  const { from, quote, excerpt } = suggestion;
  const said = quote ?? excerpt;
  return `${from || "An email"}: ${said ? `“${said}”` : shownValue(suggestion)}`;
}
