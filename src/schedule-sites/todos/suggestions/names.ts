import type { TodoNames } from "@/records/todos";
import { joined } from "@/words/joined";
import { TRADE_WORDS } from "./trade-words";

/** Something that can be put into a to-do in place of its first letters. */
export interface TodoName {
  kind: "job" | "staff" | "contact" | "word";
  id: string;
  /** The words that are put in. */
  insert: string;
  /** The full name. */
  label: string;
  hint?: string;
  /** Other texts to find it by. */
  also?: string[];
  /** Of a member of staff with two names or more. */
  initials?: string;
}

const words = TRADE_WORDS.map((word): TodoName => ({ kind: "word", id: `word:${word}`, insert: word, label: word }));

const isNamed = ({ name }: { name?: string }) => !!name?.trim();

/** All names of the business, then the words of the trade; while there is no answer, those alone. */
export function namesFrom(answer?: TodoNames): TodoName[] {
  if (!answer) return words;
  return [
    ...answer.jobs.filter(isNamed).map(({ id, name, code, customer, number }): TodoName => {
      const also = [customer, code, number?.toString()].filter((text) => !!text) as string[];
      const hint = joined([code, customer]) || undefined;
      return { kind: "job", id, insert: name.split(/\s[-–—]\s/)[0]?.trim() || name, label: name, hint, also };
    }),
    ...answer.staff.filter(isNamed).map(({ userId, name }): TodoName => {
      const names = name.trim().split(/\s+/);
      const initials = names.length > 1 ? names.map((one) => one.charAt(0).toLowerCase()).join("") : undefined;
      return { kind: "staff", id: userId, insert: name.trim(), label: name.trim(), hint: "On the team", initials };
    }),
    ...answer.contacts.filter(isNamed).map(({ id, name, company, kind }): TodoName => {
      const hint = company || (kind === "company" ? "Company" : undefined);
      return { kind: "contact", id, insert: name.trim(), label: name.trim(), hint, also: company ? [company] : [] };
    }),
    ...words,
  ];
}
