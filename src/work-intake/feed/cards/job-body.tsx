import type { ReactNode } from "react";
import { StyleSheet, View } from "react-native";
import { openJob } from "@/app-frame/opening/open-job";
import { openAddress, openScreen } from "@/app-frame/opening/open-screen";
import { screenFor } from "@/app-frame/opening/web-links";
import { useJobCode } from "@/app-frame/roles";
import type { FeedQuoteOwed, FeedReplyOwed, JobFeedCard } from "@/records/feed-cards";
import { subjectWords } from "@/records/mail";
import { SOMEONE } from "@/records/staff";
import { Button } from "@/screen-kit/button";
import { space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { joined } from "@/words/joined";
import { JobLevelCard } from "../../job-suggestions/job-level-card";
import { BareSuggestions } from "../../job-suggestions/step-card";
import { rowKey, useFeedActions } from "../feed-actions";
import { AlertRow } from "./alert-row";
import { CardRow } from "./card-row";
import { CardTitle } from "./card-title";
import { quoteWords } from "./card-words";
import { JobPills } from "./job-pills";
import { FieldRow, FillInRow } from "./suggestion-rows";

/** A job with all that it needs from a manager. */
export function JobBody({ card }: { card: JobFeedCard }) {
  const { job, quote, alerts = [], replies = [], fields = [], whole = [] } = card;
  const { id, name, number, stage, customer } = job;
  const jobCode = useJobCode();
  const { hidden } = useFeedActions();
  const isShown = (key: string) => !hidden.has(key);
  const code = number && jobCode({ number, stage });

  const rows = [
    ...alerts.map((alert) => {
      const key = rowKey("alert", alert.id);
      return { key, row: <AlertRow alert={alert} hide={key} onJob /> };
    }),
    ...(quote ? [{ key: "quote", row: <QuoteRow quote={quote} ofJob={customer} /> }] : []),
    ...replies.map((reply) => ({ key: `reply:${reply.threadId}`, row: <ReplyRow reply={reply} /> })),
    ...fields.map((suggestion) => ({
      key: rowKey("field", suggestion.id),
      row: <FieldRow jobId={id} suggestion={suggestion} />,
    })),
    ...whole.map((suggestion) => ({
      key: rowKey("whole", suggestion.id),
      row:
        suggestion.kind === "fill_in" ? (
          <FillInRow suggestion={suggestion} />
        ) : (
          <BareSuggestions value>
            <JobLevelCard suggestion={suggestion} />
          </BareSuggestions>
        ),
    })),
  ].filter(({ key }) => isShown(key));

  return (
    <>
      <CardTitle title={name} detail={joined([customer, code])} onPress={() => openJob(id)} />
      <JobPills job={job} />
      {rows.map(({ key, row }, index) => (
        <Ruled key={key} isFirst={!index}>
          {row}
        </Ruled>
      ))}
    </>
  );
}

function Ruled({ isFirst, children }: { isFirst: boolean; children: ReactNode }) {
  const { border } = useTheme();
  return <View style={!isFirst && [styles.ruled, { borderColor: border }]}>{children}</View>;
}

function QuoteRow({ quote, ofJob }: { quote: FeedQuoteOwed; ofJob?: string }) {
  const theme = useTheme();
  const { title, detail, urgent } = quoteWords(quote, ofJob, useNow());
  const target = screenFor(quote.href);
  return (
    <CardRow icon="document-text-outline" color={urgent ? theme.danger : theme.primary} title={title} detail={detail}>
      <Button label="Quote it" kind="secondary" size="sm" onPress={() => target && openAddress(target)} />
    </CardRow>
  );
}

function ReplyRow({ reply: { threadId, subject, from } }: { reply: FeedReplyOwed }) {
  const { primary } = useTheme();
  return (
    <CardRow
      icon="mail-outline"
      color={primary}
      title={`${from || SOMEONE} is waiting on a reply`}
      detail={subjectWords(subject)}
    >
      <Button
        label="Open the email"
        kind="secondary"
        size="sm"
        onPress={() => openScreen("/inbox/[id]", { id: threadId })}
      />
    </CardRow>
  );
}

const styles = StyleSheet.create({
  ruled: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: space.md },
});
