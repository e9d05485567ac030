import { useState } from "react";
import { openThread } from "@/contacts-mail/open-thread";
import type { ThreadSummary } from "@/records/entities";
import { subjectWords } from "@/records/mail";
import { useCapped } from "@/screen-kit/lists/capped-rows";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { FIRST_FEW, ShowMore } from "../show-more";
import { LookThroughMail } from "./look-through-mail";

interface JobEmailsProps {
  jobId: string;
  threads: ThreadSummary[];
}

/** The e-mail conversations on the job, and a look through the mail for more. */
export function JobEmails({ jobId, threads }: JobEmailsProps) {
  const now = useNow();
  const [looking, setLooking] = useState(false);
  const { shown, extra, showAll } = useCapped(threads, FIRST_FEW);
  return (
    <Section
      title={threads.length ? `Emails (${threads.length})` : "Emails"}
      action={
        !looking && (
          <TextAction label="Look through the mail" icon="sparkles-outline" onPress={() => setLooking(true)} />
        )
      }
    >
      <Rows>
        {looking && (
          <LookThroughMail jobId={jobId} filedIds={threads.map(({ _id }) => _id)} onDone={() => setLooking(false)} />
        )}
        <LongRows
          data={shown}
          keyExtractor={({ _id }) => _id}
          renderItem={({ item: { _id, subject, summary, lastMessageAt } }) => (
            <Row
              title={subjectWords(subject)}
              subtitle={summary}
              detail={when(lastMessageAt, now)}
              onPress={() => openThread(_id)}
            />
          )}
        />
        <ShowMore count={extra} what={extra === 1 ? "email" : "emails"} onPress={showAll} />
        {!threads.length && !looking && (
          <Row title="No emails on this job yet" subtitle="Look through the mail to find the ones about it." />
        )}
      </Rows>
    </Section>
  );
}
