import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { str } from "@/records/attributes";
import type { ContactRecord } from "@/records/contacts";
import type { RelatedEntity } from "@/records/entities";
import { contactName } from "@/screen-kit/people/person-words";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { openLinkContact } from "../link-contact/open-link-contact";
import { PersonRow } from "../person-row";
import { TakeOffButton } from "../take-off-button";

const idsOf = (entries: RelatedEntity[]) => entries.map(({ entity }) => entity._id).join(",");

/** Who works at a company. */
export function CompanyPeople({ company, people }: { company: ContactRecord; people: RelatedEntity[] }) {
  const { _id: companyId } = company;
  const name = contactName(company);
  const addKnown = () => openLinkContact({ companyId, name, exclude: idsOf(people) });
  const addNew = () => openScreen("/contacts/new", { kind: "person", companyId, companyName: name });
  return (
    <Section
      title="People"
      action={
        <View style={styles.actions}>
          <TextAction label="Add someone here" onPress={addKnown} />
          <TextAction label="New" accessibilityLabel="New person here" onPress={addNew} />
        </View>
      }
    >
      {people.length === 0 && <Empty icon="people-outline" title="No people yet" />}
      <Rows>
        {people.map(({ edge, entity }) => (
          <PersonRow key={edge._id} person={entity} link={{ edgeId: edge._id, shownOn: companyId, from: name }} />
        ))}
      </Rows>
    </Section>
  );
}

/** Where a person works. */
export function PersonCompanies({ person, companies }: { person: ContactRecord; companies: RelatedEntity[] }) {
  const { _id: personId } = person;
  const name = contactName(person);
  const add = () => openLinkContact({ personId, name, exclude: idsOf(companies) });
  return (
    <Section title="Works at" action={<TextAction label="Add a company" icon="add" onPress={add} />}>
      {companies.length === 0 && (
        <Empty icon="business-outline" title="No company yet" body="Add the one they work for." />
      )}
      <Rows>
        {companies.map(({ edge, entity: company }) => (
          <Row
            key={edge._id}
            whole
            title={contactName(company)}
            subtitle={str(company.attributes?.address)}
            right={<TakeOffButton edgeId={edge._id} shownOn={personId} person={name} from={contactName(company)} />}
            onPress={() => openScreen("/contacts/[id]", { id: company._id })}
          />
        ))}
      </Rows>
    </Section>
  );
}

const styles = StyleSheet.create({
  actions: {
    flexShrink: 1,
    flexDirection: "row",
    flexWrap: "wrap",
    justifyContent: "flex-end",
    alignItems: "center",
    columnGap: space.md,
  },
});
