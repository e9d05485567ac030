import { str } from "@/records/attributes";
import type { ContactRecord } from "@/records/contacts";
import { mailLink, phoneLink, webLink } from "@/screen-kit/people/reach-links";
import type { RecordFact } from "@/screen-kit/record-facts";
import { directionsUrl } from "@/screen-kit/travel/map-links";
import { placeLine } from "@/screen-kit/travel/travel-words";

/** The attributes that stand among the facts. */
export const CONTACT_SHOWN_KEYS = ["address", "mobile", "role", "job_title", "website", "abn"];

const CALL = { words: "Call", link: phoneLink };
const DIRECTIONS = { words: "Directions", link: (address: string) => directionsUrl({ address: placeLine(address) }) };

/** What is known of a company or a person, in the order of their page. */
export function contactFacts({
  kind,
  name,
  phone,
  email,
  domain,
  notes,
  attributes = {},
}: ContactRecord): RecordFact[] {
  const { address, mobile, role, job_title: jobTitle, website, abn } = attributes;
  const isCompany = kind === "company";
  const roleFact: RecordFact = {
    label: "Role",
    asks: "What they do there",
    field: str(jobTitle) && !str(role) ? "attributes.job_title" : "attributes.role",
    value: str(role) ?? str(jobTitle),
    hint: "e.g. Event manager, Owner, Accounts",
  };
  const mobileFact: RecordFact = {
    label: "Mobile",
    field: "attributes.mobile",
    type: "phone",
    value: str(mobile),
    open: CALL,
  };
  const companyFacts: RecordFact[] = [
    {
      label: "Website",
      field: "domain",
      type: "url",
      value: str(domain) ?? str(website),
      open: { words: "Open the website", link: webLink },
    },
    {
      label: "ABN",
      asks: "Their ABN",
      field: "attributes.abn",
      value: str(abn),
      hint: "Printed on their invoices and quotes",
    },
  ];
  return [
    { label: "Name", field: "name", type: "name", value: name, required: true },
    ...(isCompany ? [] : [roleFact]),
    {
      label: "Address",
      asks: "Street address",
      field: "attributes.address",
      value: str(address),
      multiline: true,
      open: DIRECTIONS,
      drive: true,
    },
    { label: "Phone", field: "phone", type: "phone", value: phone, open: CALL },
    ...(isCompany && !mobileFact.value ? [] : [mobileFact]),
    { label: "Email", field: "email", type: "email", value: email, open: { words: "Email", link: mailLink } },
    ...(isCompany ? companyFacts : []),
    { label: "Notes", field: "notes", value: notes, multiline: true },
  ];
}
