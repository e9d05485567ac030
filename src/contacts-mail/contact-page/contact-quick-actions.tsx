import { openLink } from "@/platform/links";
import { str } from "@/records/attributes";
import type { ContactRecord } from "@/records/contacts";
import { reachNumber } from "@/screen-kit/people/person-words";
import { mailLink, phoneLink, textLink } from "@/screen-kit/people/reach-links";
import { type QuickAction, QuickActions } from "@/screen-kit/quick-actions";
import { driveTo } from "@/screen-kit/travel/drive-to";

/** The ways to reach a contact, as far as they are known. */
export function ContactQuickActions({ contact }: { contact: ContactRecord }) {
  const number = reachNumber(contact);
  const email = str(contact.email);
  const address = str(contact.attributes?.address);
  const actions: (QuickAction | "" | undefined)[] = [
    number && { label: "Call", icon: "call-outline", onPress: () => openLink(phoneLink(number)) },
    number && { label: "Text", icon: "chatbox-outline", onPress: () => openLink(textLink(number)) },
    email && { label: "Email", icon: "mail-outline", onPress: () => openLink(mailLink(email)) },
    address && { label: "Map", icon: "navigate-outline", drive: address, onPress: () => driveTo(address) },
  ];
  const known = actions.filter((action) => !!action);
  return known.length > 0 && <QuickActions actions={known} />;
}
