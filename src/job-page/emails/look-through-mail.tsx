import { useEffect, useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { openThread } from "@/contacts-mail/open-thread";
import type { MailReading } from "@/records/mail";
import { subjectWords } from "@/records/mail";
import { Announced } from "@/screen-kit/announced";
import { confirm } from "@/screen-kit/dialogs";
import { ProgressBar } from "@/screen-kit/progress-bar";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { hasEnded, lookThrough, NOTHING_READ, readingFacts, statusWords } from "./look-through";

interface LookThroughMailProps {
  jobId: string;
  /** The conversations that are on the job by now. */
  filedIds: string[];
  onDone: () => void;
}

/** Has the newest mail read for e-mails about the job, to file them on it. Starts when it is opened. */
export function LookThroughMail({ jobId, filedIds, onDone }: LookThroughMailProps) {
  const { text, muted } = useTheme();
  const [state, setState] = useState(NOTHING_READ);
  useEffect(() => {
    lookThrough(jobId, setState);
  }, [jobId]);

  const { total = 0, read, found } = state;
  return (
    <Rows>
      <View style={styles.panel}>
        <Announced>
          <Text style={[font.callout, { color: text }]}>{statusWords(state)}</Text>
        </Announced>
        {total > 0 && <ProgressBar height={4} percent={Math.round((read / total) * 100)} />}
        <Text style={[font.footnote, { color: muted }]}>
          Zovri reads the newest emails with this job's customer, contact, number or name. Ones already on other jobs
          are left out.
        </Text>
        {hasEnded(state) && <TextAction label="Done" onPress={onDone} />}
      </View>
      {found.map((reading) => (
        <FoundConversation
          key={reading.threadId}
          jobId={jobId}
          reading={reading}
          isOnJob={filedIds.includes(reading.threadId)}
        />
      ))}
    </Rows>
  );
}

interface FoundConversationProps {
  jobId: string;
  reading: MailReading;
  isOnJob: boolean;
}

function FoundConversation({ jobId, reading, isOnJob }: FoundConversationProps) {
  const { muted } = useTheme();
  const [filed, setFiled] = useState(false);
  const { threadId } = reading;
  const subject = subjectWords(reading.subject);
  const { run, busy } = useAction(async () => {
    const message = `"${subject}" goes on this job's emails. Nothing is sent.`;
    if (!(await confirm("File it on this job?", message, "File it", false))) return;
    await save("inbox:fileOnJob", { entityId: jobId, threadIds: [threadId] }).catch(
      didItLand("entities:getDetail", { entityId: jobId }, ({ threads }) =>
        threads.some(({ _id }) => _id === threadId),
      ),
    );
    setFiled(true);
  });
  return (
    <Row
      title={subject}
      subtitle={readingFacts(reading)}
      right={
        filed || isOnJob ? (
          <Text style={[font.callout, { color: muted }]}>Filed</Text>
        ) : (
          <TextAction label="File it here" accessibilityLabel={`File it here: ${subject}`} busy={busy} onPress={run} />
        )
      }
      rightLabel={filed || isOnJob ? "Filed" : undefined}
      chevron={false}
      // A second tap on the busy action falls through to the row.
      onPress={() => !busy && openThread(threadId)}
    />
  );
}

const styles = StyleSheet.create({
  panel: { padding: space.lg, gap: space.sm, alignItems: "flex-start" },
});
