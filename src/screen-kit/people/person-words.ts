import { str } from "@/records/attributes";
import type { ContactRecord } from "@/records/contacts";
import { unbroken } from "@/screen-kit/words";
import { joined } from "@/words/joined";

interface Reach {
  kind: "call" | "email";
  to: string;
}

/** Whoever came by e-mail may have no name yet. */
export const contactName = ({ name, email }: Pick<ContactRecord, "name" | "email">): string =>
  str(name) ?? str(email) ?? "No name yet";

/** The number that a person or a company is rung on. */
export const reachNumber = ({ phone, attributes = {} }: ContactRecord): string | undefined =>
  str(phone) ?? str(attributes.mobile);

/** A call where there is a number, else an e-mail. */
export function reachOf(contact: ContactRecord): Reach | undefined {
  const number = reachNumber(contact);
  if (number) return { kind: "call", to: number };
  return contact.email ? { kind: "email", to: contact.email } : undefined;
}

/** What a person does where they work. */
const roleWords = ({ attributes = {} }: ContactRecord): string | undefined =>
  str(attributes.role) ?? str(attributes.job_title);

/** "Site manager · 0491 571 491". */
export const aboutPerson = (person: ContactRecord): string =>
  joined([roleWords(person), unbroken(reachOf(person)?.to ?? "")]);
