import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/open-screen";
import { useRole } from "@/app-frame/roles";
import { openLinkContact } from "@/contacts-mail/link-contact/open-link-contact";
import { takeOff } from "@/contacts-mail/take-off";
import type { Entity, RelatedEntry } from "@/records/entities";
import { aboutPerson, contactName, reachOf } from "@/screen-kit/person-words";
import { ReachButton } from "@/screen-kit/reach-button";
import { RemoveButton } from "@/screen-kit/remove-button";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { peopleOnJob } from "./person-on-job";

interface WhoProps {
  job: Entity;
  customer?: Entity;
  related: RelatedEntry[];
}

/** Whom to ring about the job, outside the business. */
export function Who({ job, customer, related }: WhoProps) {
  const { editJobs } = useRole();
  const people = peopleOnJob(related);
  const add = () =>
    openLinkContact({
      jobId: job._id,
      name: job.name,
      customerId: customer?._id ?? "",
      customerName: customer?.name ?? "",
      exclude: people.map(({ entity }) => entity._id).join(","),
    });
  return (
    <Section
      title="Who"
      action={editJobs && <TextAction label="Add someone" icon="person-add-outline" onPress={add} />}
    >
      {people.length === 0 && (
        <Empty
          icon="people-outline"
          title="Nobody on this job yet"
          body="The customer's contact, the site manager, whoever you'll ring about it."
        />
      )}
      <Rows>
        {people.map((entry) => (
          <PersonRow key={entry.edge._id} jobId={job._id} entry={entry} canRemove={editJobs} />
        ))}
      </Rows>
    </Section>
  );
}

interface PersonRowProps {
  jobId: string;
  entry: RelatedEntry;
  canRemove: boolean;
}

function PersonRow({ jobId, entry: { edge, entity: person }, canRemove }: PersonRowProps) {
  const name = contactName(person);
  const reach = reachOf(person);
  const { run: leaveJob } = useAction(() =>
    takeOff({
      edgeId: edge._id,
      shownOn: jobId,
      person: name,
      from: "this job",
      message: `${name} stays in your contacts and on any other jobs. They just won't be listed on this one, and Zovri won't add them back from email. You can add them again with Add someone.`,
    }),
  );
  return (
    <Row
      whole
      title={name}
      subtitle={aboutPerson(person)}
      right={
        <View style={styles.buttons}>
          {reach && <ReachButton {...reach} who={name} />}
          {canRemove && <RemoveButton label={`Take ${name} off this job`} onPress={leaveJob} />}
        </View>
      }
      onPress={() => openScreen("/contacts/[id]", { id: person._id })}
    />
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: "row", alignItems: "center", gap: space.md },
});
