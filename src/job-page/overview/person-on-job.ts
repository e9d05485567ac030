import { str } from "@/records/attributes";
import type { Entity, RelatedEntry } from "@/records/entities";
import { unbroken } from "@/screen-kit/words";

/** The customer's people and others outside the business who were put on the job. */
export const peopleOnJob = (related: RelatedEntry[]): RelatedEntry[] =>
  related.filter(({ direction, entity }) => direction === "in" && entity.kind === "person");

interface Reach {
  kind: "call" | "email";
  to: string;
}

/** A call where there is a number, else an e-mail. */
export function reachOf({ phone, email, attributes = {} }: Entity): Reach | undefined {
  const number = str(phone) ?? str(attributes.mobile);
  if (number) return { kind: "call", to: number };
  return email ? { kind: "email", to: email } : undefined;
}

/** "Site manager · 0491 571 491". */
export const aboutPerson = (person: Entity): string =>
  [str(person.attributes?.role) ?? str(person.attributes?.job_title), unbroken(reachOf(person)?.to ?? "")]
    .filter(Boolean)
    .join(" · ");
