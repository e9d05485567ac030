import { str } from "@/records/attributes";
import type { Entity, RelatedEntity } from "@/records/entities";
import { linkedTo } from "@/records/entities";
import { mailLink, phoneLink } from "@/screen-kit/people/reach-links";
import { directionsUrl } from "@/screen-kit/travel/map-links";
import { placeLine } from "@/screen-kit/travel/travel-words";

/** Whom an agency's job is for. */
export const endClientOf = (related: RelatedEntity[]): Entity | undefined => linkedTo(related, "end_client", "company");

interface Reach {
  /** Where the customer's record keeps it. */
  key: "attributes.address" | "phone" | "email";
  /** As in "Their address". */
  word: "address" | "phone" | "email";
  /** Stands over the field when it is changed. */
  asks: string;
  valueIn: (customer: Entity) => string | undefined;
  link: (to: string) => string;
  /** What the link does. */
  opens: (name: string) => string;
}

const REACHES: Reach[] = [
  {
    key: "attributes.address",
    word: "address",
    asks: "Street address",
    valueIn: ({ attributes }) => str(attributes?.address),
    link: (to) => directionsUrl({ address: placeLine(to) }),
    opens: () => "Directions",
  },
  {
    key: "phone",
    word: "phone",
    asks: "Phone",
    valueIn: ({ phone, attributes }) => str(phone) ?? str(attributes?.phone),
    link: phoneLink,
    opens: (name) => `Call ${name}`,
  },
  {
    key: "email",
    word: "email",
    asks: "Email",
    valueIn: ({ email, attributes }) => str(email) ?? str(attributes?.email),
    link: mailLink,
    opens: (name) => `Email ${name}`,
  },
];

export type KnownReach = Reach & { value: string };

/** The ways to reach the customer that stand on their own record, each with its value. */
export function reachesOf(customer: Entity, related: RelatedEntity[]): KnownReach[] {
  const record = related.find(({ direction, entity }) => direction === "out" && entity._id === customer._id)?.entity;
  return REACHES.flatMap((reach) => {
    const value = record && reach.valueIn(record);
    return value ? [{ ...reach, value }] : [];
  });
}
