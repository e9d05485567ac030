import { StyleSheet, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { useJobCode } from "@/app-frame/roles";
import type { ContactRecord } from "@/records/contacts";
import type { RelatedEntity } from "@/records/entities";
import { jobStage } from "@/records/status-words";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { contactName } from "@/screen-kit/people/person-words";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { joined } from "@/words/joined";
import { TakeOffButton } from "../take-off-button";
import { isOwnLink } from "./linked-records";

/** The jobs that a company or a person has to do with. */
export function ContactJobs({ contact, jobs }: { contact: ContactRecord; jobs: RelatedEntity[] }) {
  if (!jobs.length) return null;
  return (
    <Section title={`Jobs (${jobs.length})`}>
      <CappedRows
        list={jobs}
        max={25}
        noun={{ one: "job", many: "jobs" }}
        rowKey={({ entity }) => entity._id}
        render={(entry) => <JobRow contact={contact} entry={entry} />}
      />
    </Section>
  );
}

function JobRow({ contact, entry }: { contact: ContactRecord; entry: RelatedEntity }) {
  const { edge, entity: job } = entry;
  const codeOf = useJobCode();
  const canLeave = contact.kind === "person" && isOwnLink(entry);
  const title = joined([codeOf(job), job.name]);
  const stage = jobStage(job.stage)?.label ?? job.stage;
  return (
    <Row
      whole
      title={title}
      right={
        <View style={styles.right}>
          {stage && <Pill label={stage} color={jobStage(job.stage)?.color} />}
          {canLeave && (
            <TakeOffButton
              edgeId={edge._id}
              shownOn={contact._id}
              person={contactName(contact)}
              from={job.name || title}
            />
          )}
        </View>
      }
      rightLabel={stage}
      onPress={() => openJob(job._id)}
    />
  );
}

const styles = StyleSheet.create({
  // One above the other, so that the job's name has room on a small phone.
  right: { alignItems: "flex-end", gap: space.md },
});
