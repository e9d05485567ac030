import { openLink } from "@/platform/links";
import type { Entity } from "@/records/entities";
import { editField } from "@/screen-kit/edit-field";
import { Fact } from "@/screen-kit/fact";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { type ContactFact, contactFacts } from "./contact-facts";

/** What is known of a contact, each to use and to change. */
export const ContactDetails = ({ contact }: { contact: Entity }) => (
  <Section title="Details">
    <Rows>
      {contactFacts(contact).map((fact) => (
        <DetailFact key={fact.label} entityId={contact._id} fact={fact} />
      ))}
    </Rows>
  </Section>
);

function DetailFact({ entityId, fact }: { entityId: string; fact: ContactFact }) {
  const { label, asks = label, field, value, open, ...typing } = fact;
  const change = () =>
    editField({
      ...typing,
      title: label,
      label: asks,
      value,
      path: "entities:update",
      args: { entityId, userEdit: true },
      key: field,
    });
  return (
    <Fact
      label={label}
      value={value}
      onPress={change}
      onOpen={open && value ? () => openLink(open.link(value)) : undefined}
      opens={open?.words}
      drive={field === "attributes.address" ? value : undefined}
    />
  );
}
