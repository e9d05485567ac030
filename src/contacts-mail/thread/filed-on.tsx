import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { Entity } from "@/records/entities";
import { jobStage } from "@/records/status-words";
import { Pill } from "@/screen-kit/pill";
import { Row, RowIcon } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { joined } from "@/words/joined";
import type { Filing } from "./use-filing";

interface FiledOnProps {
  entity?: Entity;
  filing: Filing;
  onWrongJob: () => void;
}

/** The job or the contact that a conversation is filed on, or the way to a new job. */
export function FiledOn({ entity, filing: { job, code, mayStartJobs, startJob }, onWrongJob }: FiledOnProps) {
  const stage = jobStage(job?.stage);
  if (!job && !entity && !mayStartJobs) return null;
  return (
    <Section>
      {job ? (
        <Rows>
          <Row
            title={joined([code, job.name])}
            subtitle="Filed on this job"
            right={stage && <Pill label={stage.label} color={stage.color} />}
            rightLabel={stage?.label}
            whole
            onPress={() => openJob(job._id)}
          />
          <Row
            title="Wrong job?"
            subtitle="Move it, make a new job instead, or take it off"
            left={<RowIcon icon="swap-horizontal" />}
            chevron={false}
            onPress={onWrongJob}
          />
        </Rows>
      ) : (
        <Rows>
          {entity && (
            <Row
              title={entity.name}
              subtitle="Filed on"
              onPress={() => openScreen("/contacts/[id]", { id: entity._id })}
            />
          )}
          {mayStartJobs && (
            <Row
              title="Start a job from this email"
              subtitle="Its customer and what it asks for come with it"
              left={<RowIcon icon="briefcase-outline" />}
              onPress={() => startJob()}
            />
          )}
        </Rows>
      )}
    </Section>
  );
}
