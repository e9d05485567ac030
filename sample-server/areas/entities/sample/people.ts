/*
 * Turns a list of people into stored person records and into the links between records. Both
 * exports go through peopleOf, so a large business gets the same extra people in its records as in
 * its works_at links. A person's company isn't kept in the record: it becomes a link. The links to
 * and from jobs come from SAMPLE_JOBS, whatever the size of the business.
 */
import type { EdgeKind } from "../../../../src/records/entities";
import type { Business } from "../../../engine/business";
import type { StoredEntity, StoredLink } from "../rows";
import { SAMPLE_JOBS } from "./jobs";
import { manyContacts } from "./many-contacts";

/**
 * The key becomes the record's id with `person-` before it, so no two people may share one.
 * SAMPLE_JOBS names people by the same key, so a key that changes here has to change there too.
 */
interface Person {
  key: string;
  name: string;
  /** The company they work at, without its "company-". */
  at?: string;
  role?: string;
  phone?: string;
  mobile?: string;
  email?: string;
  notes?: string;
  status?: string;
}

const PEOPLE: Person[] = [
  {
    key: "amira",
    name: "Amira Haddad",
    at: "brightwater",
    role: "Owner",
    mobile: "0491 570 157",
    email: "amira@brightwatercafe.example",
  },
  { key: "jack", name: "Jack Sorensen", at: "brightwater", role: "Shift manager", mobile: "0491 570 158" },
  {
    key: "beatrix",
    name: "Beatrix van der Westhuizen-Montgomery",
    at: "northbeach",
    role: "Honorary secretary and events coordinator",
    phone: "(02) 5550 1402",
    email: "beatrix.vanderwesthuizen-montgomery@northbeachslsc.example",
  },
  {
    key: "oliver",
    name: "Oliver Pratt",
    at: "ellery",
    role: "Events manager",
    mobile: "0491 570 159",
    email: "oliver.pratt@elleryhotel.example",
  },
  { key: "lin", name: "Lin Zhao", at: "ellery", role: "Loading dock", phone: "(02) 5550 1404" },
  {
    key: "priya",
    name: "Priya Raman",
    at: "fieldwork",
    role: "Producer",
    mobile: "0491 570 110",
    email: "priya@fieldworkevents.example",
  },
  { key: "theo", name: "Theo", at: "fieldwork", email: "theo@fieldworkevents.example" },
  { key: "hannah", name: "Hannah Brook", at: "kirra", role: "Marketing", email: "hannah@kirrasolar.example" },
  {
    key: "marcus",
    name: "Marcus Lee",
    at: "oakandash",
    role: "Leasing agent",
    mobile: "0491 571 266",
    email: "marcus@oakandash.example",
  },
  {
    key: "frances",
    name: "Frances Doyle",
    at: "stbrendan",
    role: "Principal",
    email: "principal@stbrendans.example",
  },
  {
    key: "goran",
    name: "Goran Petrović",
    at: "metrobuild",
    role: "Site manager",
    mobile: "0491 571 491",
    email: "gpetrovic@metrobuild.example",
    notes: "Ring, don't write. On site from 6 am.",
  },
  { key: "chloe", name: "Chloe Adams", at: "metrobuild", role: "Accounts", email: "accounts@metrobuild.example" },
  { key: "minh", name: "Minh Nguyen", at: "greengrocer", role: "Owner", mobile: "0491 570 156" },
  {
    key: "ruth",
    name: "Ruth Okello",
    at: "riverside",
    role: "Parks and places",
    phone: "(02) 5550 1413",
    email: "ruth.okello@riverside.example",
  },
  {
    key: "sione",
    name: "Sione Taufa",
    role: "Installer",
    mobile: "0491 571 804",
    email: "sione@example.com",
    notes: "Has his own ladder and a working-at-heights ticket.",
  },
  { key: "noone", name: "Kim" },
  { key: "former", name: "Walter Finch", at: "ellery", role: "Events manager (left)", status: "archived" },
];

/**
 * The extra people come last, so that the others keep their index, and with it their changedAt,
 * whatever the size.
 */
const peopleOf = ({ size }: Business): Person[] => [
  ...PEOPLE,
  ...(size === "large" ? manyContacts.map(({ person }) => person) : []),
];

/**
 * The company is taken out under a name of its own so that it doesn't slip into the record with
 * the rest. Role and mobile go under attributes, while phone, email, notes and status stay at the
 * top. The first argument of business.at steps back by one for each person: 0 for the first, -2
 * for the third.
 */
export const samplePeople = (business: Business): StoredEntity[] =>
  peopleOf(business).map(({ key, at: _company, role, mobile, ...person }, index) => ({
    ...person,
    _id: `person-${key}`,
    kind: "person",
    attributes: { role, mobile },
    changedAt: business.at(-index, "11:00"),
  }));

/** The venues that companies run or work at all the time. */
const VENUES_OF = [
  ["ellery", "ellery"],
  ["fieldwork", "wharfside"],
  ["fieldwork", "showground"],
  ["riverside", "showground"],
];

/** Who works where, who is on which job, and who pays when it isn't the customer. */
export const sampleLinks = (business: Business): StoredLink[] => {
  // The id is made of the kind and both ends, as in
  // `link-works_at-person-customer-1-company-customer-1`, so the same link listed twice would get
  // the same id twice.
  const link = (kind: EdgeKind, fromId: string, toId: string): StoredLink => ({
    _id: `link-${kind}-${fromId}-${toId}`,
    kind,
    fromId,
    toId,
  });
  // A person without a company adds nothing, since flatMap flattens the empty list away. Links of
  // people and companies start from them, but those for an end client or payer start from the job.
  return [
    ...peopleOf(business).flatMap(({ key, at }) => (at ? link("works_at", `person-${key}`, `company-${at}`) : [])),
    ...VENUES_OF.map(([company, venue]) => link("belongs_to", `company-${company}`, `venue-${venue}`)),
    ...SAMPLE_JOBS.flatMap(({ id, people = [], endClient, payer }) => [
      ...people.map((person) => link("belongs_to", `person-${person}`, id)),
      ...(endClient ? [link("end_client", id, `company-${endClient}`)] : []),
      ...(payer ? [link("bill_to", id, `company-${payer}`)] : []),
    ]),
  ];
};
