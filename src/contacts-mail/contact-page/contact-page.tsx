import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { archive, unarchive } from "@/app-frame/saving/archive";
import { str } from "@/records/attributes";
import type { ContactRecord } from "@/records/contacts";
import type { EntityDetail, RelatedEntity } from "@/records/entities";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { MoreDetails } from "@/screen-kit/more-details";
import { Page } from "@/screen-kit/page/page";
import { type Refetch, useRefresh } from "@/screen-kit/page/use-refresh";
import { contactName } from "@/screen-kit/people/person-words";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { ContactDetails } from "./contact-details";
import { ContactEmails } from "./contact-emails";
import { CONTACT_SHOWN_KEYS } from "./contact-facts";
import { ContactJobs } from "./contact-jobs";
import { CompanyPeople, PersonCompanies } from "./contact-people";
import { ContactQuickActions } from "./contact-quick-actions";
import { ContactTags } from "./contact-tags";
import { linkedRecords } from "./linked-records";
import { useSendOrderLink } from "./use-send-order-link";

/** One company or person: how to reach them and what they have to do with. */
export function ContactPage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:getDetail", { entityId: id });
  const gone = <Empty title="This contact isn't here any more" body="They may have been merged with another." />;
  return (
    <Loaded read={read} gone={gone}>
      {(detail) => <Contact detail={detail} refetch={read.refetch} />}
    </Loaded>
  );
}

function Contact({ detail, refetch }: { detail: EntityDetail; refetch: Refetch }) {
  const { entity: contact, threads, attributeDefs } = detail;
  const isCompany = contact.kind === "company";
  const { people, companies, venues, jobs } = linkedRecords(detail);
  const refresh = useRefresh({ refetch });

  return (
    <Page {...refresh}>
      <Stack.Screen options={{ title: isCompany ? "Company" : "Person" }} />
      <ContactHeading contact={contact} />
      <ContactQuickActions contact={contact} />
      <ContactDetails contact={contact} />
      <MoreDetails
        attributes={contact.attributes ?? {}}
        shown={CONTACT_SHOWN_KEYS}
        defs={attributeDefs}
        entityId={contact._id}
      />
      {isCompany ? (
        <>
          <ContactTags company={contact} />
          <CompanyPeople company={contact} people={people} />
        </>
      ) : (
        <PersonCompanies person={contact} companies={companies} />
      )}
      <ContactVenues venues={venues} />
      <ContactJobs contact={contact} jobs={jobs} />
      <ContactEmails threads={threads} />
      <ContactActions contact={contact} />
    </Page>
  );
}

function ContactHeading({ contact }: { contact: ContactRecord }) {
  const { text } = useTheme();
  const { tags = [], status } = contact;
  const pills = [
    tags.includes("customer") && <Pill key="customer" label="Customer" tone="primary" />,
    tags.includes("supplier") && <Pill key="supplier" label="Supplier" tone="success" />,
    status === "archived" && <Pill key="archived" label="Archived" tone="neutral" />,
  ].filter(Boolean);
  return (
    <View style={styles.heading}>
      <Text accessibilityRole="header" style={[font.title, { color: text }]}>
        {contactName(contact)}
      </Text>
      {pills.length > 0 && <View style={styles.pills}>{pills}</View>}
    </View>
  );
}

const ContactVenues = ({ venues }: { venues: RelatedEntity[] }) =>
  venues.length > 0 && (
    <Section title="Their venues">
      <Rows>
        {venues.map(({ entity: { _id: id, name, attributes = {} } }) => (
          <Row
            key={id}
            title={name}
            subtitle={str(attributes.address)}
            onPress={() => openScreen("/venues/[id]", { id })}
          />
        ))}
      </Rows>
    </Section>
  );

function ContactActions({ contact }: { contact: ContactRecord }) {
  const { _id: id, status } = contact;
  const name = contactName(contact);
  const orderLink = useAction(useSendOrderLink());
  const putAway = useAction(async () => {
    const message = "They're hidden from lists and pickers, and follow-ups to them stop. You can bring them back.";
    if (await confirm(`Archive ${name}?`, message, "Archive")) await archive({ entityId: id });
  });
  const bringBack = useAction(() => unarchive(id));
  if (status === "archived")
    return <Button label="Bring back from archive" kind="secondary" busy={bringBack.busy} onPress={bringBack.run} />;
  return (
    <>
      <Button
        label="Send an order link"
        icon="storefront-outline"
        kind="secondary"
        busy={orderLink.busy}
        onPress={() => orderLink.run({ id, name })}
      />
      <Button label="Archive" kind="danger" busy={putAway.busy} onPress={putAway.run} />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { gap: space.sm },
  pills: { flexDirection: "row", flexWrap: "wrap", gap: space.sm },
});
