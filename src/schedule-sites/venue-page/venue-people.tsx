import { StyleSheet, View } from "react-native";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import type { Venue, VenueContact } from "@/records/venues";
import { ReachButton } from "@/screen-kit/people/reach-button";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { RemoveButton } from "@/screen-kit/saving/remove-button";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useContactMenu } from "./use-contact-menu";
import { type AtVenue, aboutContact, contactTitle } from "./venue-contact-words";

/** Whom to ask at a venue, to ring and to take off. */
export function VenuePeople({ contacts = [], ...at }: AtVenue & Pick<Venue, "contacts">) {
  const add = () =>
    openLinkContact({
      for: "venue",
      venueId: at.venueId,
      name: at.venueName,
      exclude: contacts.flatMap(({ personId }) => personId ?? []).join(","),
    });
  return (
    <Section title="People to ask" action={<TextAction label="Add someone" onPress={add} />}>
      {!contacts.length && (
        <Empty
          icon="people-outline"
          title="Nobody yet"
          body="The venue manager, whoever looks after the loading dock."
        />
      )}
      <Rows>
        {contacts.map((contact, index) => (
          <ContactRow key={contact.id ?? index} contact={contact} {...at} />
        ))}
      </Rows>
    </Section>
  );
}

function ContactRow({ contact, ...at }: AtVenue & { contact: VenueContact }) {
  const { id, phone, email } = contact;
  const title = contactTitle(contact);
  const { contactMenu, takeOff } = useContactMenu(contact, at);
  const menu = useAction(contactMenu);
  const removal = useAction(takeOff);
  return (
    <Row
      title={title}
      subtitle={aboutContact(contact)}
      whole
      right={
        <View style={styles.buttons}>
          {phone ? (
            <ReachButton kind="call" to={phone} who={title} />
          ) : (
            email && <ReachButton kind="email" to={email} who={title} />
          )}
          {id && <RemoveButton label={`Take ${title} off this venue`} onPress={removal.run} />}
        </View>
      }
      chevron={false}
      onPress={id ? menu.run : undefined}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", alignItems: "center", gap: space.md },
});
