import type { ContactRecord } from "@/records/contacts";
import { RecordFacts } from "@/screen-kit/record-facts";
import { Section } from "@/screen-kit/section";
import { contactFacts } from "./contact-facts";

/** What is known of a contact, each to use and to change. */
export const ContactDetails = ({ contact }: { contact: ContactRecord }) => (
  <Section title="Details">
    <RecordFacts entityId={contact._id} facts={contactFacts(contact)} />
  </Section>
);
