import type { ThreadSummary } from "@/records/entities";
import { CappedRows } from "@/screen-kit/lists/capped-rows";
import { Row } from "@/screen-kit/row";
import { Section } from "@/screen-kit/section";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { openThread } from "../open-thread";

/** The e-mail conversations that a contact has a part in. */
export function ContactEmails({ threads }: { threads: ThreadSummary[] }) {
  const now = useNow();
  if (!threads.length) return null;
  return (
    <Section title="Emails">
      <CappedRows
        list={threads}
        max={10}
        noun={{ one: "email", many: "emails" }}
        rowKey={({ _id }) => _id}
        render={({ _id, subject, summary, lastMessageAt }) => (
          <Row
            title={subject ?? ""}
            subtitle={summary}
            detail={when(lastMessageAt, now)}
            onPress={() => openThread(_id)}
          />
        )}
      />
    </Section>
  );
}
