import type { Venue } from "@/records/venues";
import { mailLink, phoneLink, webLink } from "@/screen-kit/people/reach-links";
import type { RecordFact } from "@/screen-kit/record-facts";
import { mapsUrl } from "@/screen-kit/travel/map-links";
import { placeLine } from "@/screen-kit/travel/travel-words";

/** What is known of the place itself. */
export const placeFacts = ({ name, address, accessNotes, notes, lat, lng }: Venue): RecordFact[] => [
  { label: "Name", asks: "Venue name", field: "name", value: name, required: true },
  {
    label: "Address",
    asks: "Street address",
    field: "attributes.address",
    value: address,
    multiline: true,
    open: { words: "Open in Maps", link: (typed) => mapsUrl({ lat, lng, address: placeLine(typed) }) },
  },
  {
    label: "For the crew",
    asks: "Anything else the crew needs: who has the key, where to wait",
    field: "attributes.access_notes",
    value: accessNotes,
    as: "accessNotes",
    multiline: true,
  },
  { label: "Notes", asks: "Notes about the venue", field: "notes", value: notes, multiline: true },
];

/** How to reach the venue's own office. */
export const reachFacts = ({ phone, email, website }: Venue): RecordFact[] => [
  {
    label: "Phone",
    asks: "The venue's phone",
    field: "attributes.phone",
    type: "phone",
    value: phone,
    open: { words: "Call", link: phoneLink },
  },
  {
    label: "Email",
    asks: "The venue's email",
    field: "attributes.email",
    type: "email",
    value: email,
    open: { words: "Email", link: mailLink },
  },
  {
    label: "Website",
    asks: "The venue's website",
    field: "attributes.website",
    type: "url",
    value: website,
    open: { words: "Open the website", link: webLink },
  },
];
