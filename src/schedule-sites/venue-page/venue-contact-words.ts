import type { VenueContact } from "@/records/venues";
import { unbroken } from "@/screen-kit/words";
import { joined } from "@/words/joined";

export interface AtVenue {
  venueId: string;
  venueName: string;
}

/** What somebody is called in a list: by their name, else by what they look after. */
export const contactTitle = ({ name, role }: VenueContact): string => name || role || "Contact";

/** "Loading dock · (02) 5550 1502". */
export function aboutContact({ id, name, role, phone, email }: VenueContact): string {
  const looksAfter = role || (id && "Tap to say what they look after");
  return joined([name && looksAfter, unbroken(phone || email || "")]);
}

/** What is asked before somebody comes off a venue. */
export function takeOffQuestion({ name, role, personId }: VenueContact, venueName: string) {
  const who = name || role || "this contact";
  const message = personId
    ? `${who} stays in your contacts and on their jobs. They just won't be listed for ${venueName}.`
    : `${who} won't be listed for ${venueName} any more.`;
  return [`Take ${who} off this venue?`, message, "Take off"] as const;
}
