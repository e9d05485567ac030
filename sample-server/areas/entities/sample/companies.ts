/*
 * Holds the companies and groups of the sample and turns them into stored records. Companies are
 * written flat for easy reading, and sampleCompanies moves the address, ABN, terms and deposit
 * into attributes. The large business gets the companies of manyContacts on top. Jobs and groups
 * refer to companies by id, so an id can't change here alone.
 */
import type { Business } from "../../../engine/business";
import type { StoredEntity } from "../rows";
import { manyContacts } from "./many-contacts";

/**
 * Only the id and the name are required. Kind, attributes and changedAt are filled in by
 * sampleCompanies, so an entry needn't give them.
 */
type Company = Partial<Omit<StoredEntity, "attributes">> & {
  _id: string;
  name: string;
  /**
   * Lines are parted by a line break: the street first, then suburb, state and postcode.
   */
  address?: string;
  abn?: string;
  /**
   * Free text that ends up as payment_terms, from "7 days" to "45 days from the end of the month",
   * so it can't be read as a plain number.
   */
  terms?: string;
  /** The part of a quote that they pay ahead, in percent, where it isn't the usual. */
  deposit?: number;
};

/**
 * One array shared by many records, since the spread in sampleCompanies copies only the reference.
 * Pushing a tag onto one company would put it on all the others.
 */
const CUSTOMER = ["customer"];
const SUPPLIER = ["supplier"];

/**
 * The place in this list sets how long ago a company changed, so a new entry belongs at the end if
 * the other dates are to stay. A deposit of 0 means that nothing is paid ahead, which isn't the
 * same as leaving it out.
 */
const COMPANIES: Company[] = [
  {
    _id: "company-brightwater",
    name: "Brightwater Cafe",
    tags: CUSTOMER,
    phone: "(02) 5550 1201",
    email: "hello@brightwatercafe.example",
    domain: "brightwatercafe.example",
    address: "212 Marrickville Road\nMarrickville NSW 2204",
    notes: "Owner likes to see a proof on paper. Closed on Mondays.",
  },
  {
    _id: "company-northbeach",
    name: "North Beach Surf Life Saving Club Incorporated (Nippers, Patrol and Events)",
    tags: CUSTOMER,
    phone: "(02) 5550 1202",
    email: "secretary@northbeachslsc.example",
    address: "1 The Esplanade\nNorth Narrabeen NSW 2101",
    abn: "11 222 333 444",
    terms: "30 days",
    deposit: 0,
  },
  {
    _id: "company-ellery",
    name: "The Ellery Hotel",
    tags: CUSTOMER,
    phone: "(02) 5550 1203",
    email: "events@elleryhotel.example",
    domain: "https://elleryhotel.example",
    address: "88 Macquarie Street\nSydney NSW 2000",
    abn: "22 333 444 555",
    terms: "14 days",
  },
  {
    _id: "company-fieldwork",
    name: "Fieldwork Events",
    tags: CUSTOMER,
    phone: "(02) 5550 1204",
    email: "production@fieldworkevents.example",
    domain: "fieldworkevents.example",
    address: "Unit 6, 31 Cook Road\nAlexandria NSW 2015",
    notes: "Agency. Always ask who the end client is before quoting.",
  },
  { _id: "company-kirra", name: "Kirra Solar", tags: CUSTOMER, email: "marketing@kirrasolar.example" },
  {
    _id: "company-oakandash",
    name: "Oak & Ash Property",
    tags: CUSTOMER,
    phone: "(02) 5550 1206",
    email: "signs@oakandash.example",
    address: "5 Rowe Street\nEastwood NSW 2122",
    terms: "7 days",
  },
  {
    _id: "company-stbrendan",
    name: "St Brendan's Primary School",
    tags: CUSTOMER,
    phone: "(02) 5550 1207",
    email: "office@stbrendans.example",
    deposit: 30,
    address: "40 Church Street\nAnnandale NSW 2038",
  },
  {
    _id: "company-metrobuild",
    name: "Metrobuild Constructions",
    tags: CUSTOMER,
    phone: "(02) 5550 1208",
    address: "Level 9, 101 Miller Street\nNorth Sydney NSW 2060",
    abn: "33 444 555 666",
    terms: "45 days from the end of the month",
    deposit: 0,
    notes: "Inductions for every site. Purchase order before anything is printed.",
  },
  { _id: "company-luna", name: "Luna Dental", tags: CUSTOMER, phone: "(02) 5550 1209" },
  {
    _id: "company-greengrocer",
    name: "Nguyen Family Greengrocers",
    tags: CUSTOMER,
    phone: "0491 570 156",
    address: "Shop 3, 60 John Street\nCabramatta NSW 2166",
  },
  {
    _id: "company-riverside",
    name: "Riverside Council",
    tags: CUSTOMER,
    email: "parks@riverside.example",
    deposit: 30,
  },
  {
    _id: "company-velo",
    name: "Velo Courier Cooperative",
    tags: ["customer", "supplier"],
    phone: "(02) 5550 1212",
    email: "dispatch@velocourier.example",
    notes: "Our courier, and we letter their bikes.",
  },
  {
    _id: "company-platefilm",
    name: "Plate & Film Supplies",
    tags: SUPPLIER,
    phone: "(02) 5550 1301",
    email: "orders@plateandfilm.example",
    domain: "plateandfilm.example",
    address: "17 Heathcote Road\nMoorebank NSW 2170",
  },
  { _id: "company-acrylics", name: "Southern Acrylics", tags: SUPPLIER, email: "sales@southernacrylics.example" },
  { _id: "company-highreach", name: "High Reach Hire", tags: SUPPLIER, phone: "(02) 5550 1303" },
  { _id: "company-oldcinema", name: "The Old Regal Cinema", tags: CUSTOMER, status: "archived" },
];

/**
 * The extra companies come after the fixed ones, so those keep their index, and with it their
 * dates, in either size.
 */
const companiesOf = ({ size }: Business): Company[] => [
  ...COMPANIES,
  ...(size === "large" ? manyContacts.map(({ company }) => company) : []),
];

/**
 * Each company changed one day before the one ahead of it, at ten: the first has offset 0, and the
 * sixteenth, the archived cinema, has -15. Kind, attributes and changedAt stand after the spread,
 * so they win over anything of that name in the entry. Details that a company lacks become
 * undefined attributes.
 */
export const sampleCompanies = (business: Business): StoredEntity[] =>
  companiesOf(business).map(({ address, abn, terms, deposit, ...company }, index) => ({
    ...company,
    kind: "company",
    attributes: { address, abn, payment_terms: terms, deposit_percent: deposit },
    changedAt: business.at(-index, "10:00"),
  }));

/**
 * Members are given by full id, prefix included, unlike the short customer keys in the sample
 * jobs. The attribute member_kind has to match what those ids point to: companies in the first
 * group, a person in the second.
 */
export const sampleGroups = ({ at }: Business): StoredEntity[] => [
  {
    _id: "group-events",
    kind: "group",
    name: "Event agencies and their venues",
    notes: "They share the event price list.",
    attributes: { member_kind: "company" },
    memberIds: ["company-fieldwork", "company-ellery"],
    changedAt: at(-40, "10:00"),
  },
  {
    _id: "group-installers",
    kind: "group",
    name: "Installers we call in",
    attributes: { member_kind: "person" },
    memberIds: ["person-sione"],
    changedAt: at(-70, "10:00"),
  },
];
