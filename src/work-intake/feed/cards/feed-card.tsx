import { StyleSheet, Text, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import type { ApprovalFeedCard, FeedCard, ReplyFeedCard } from "@/records/feed-cards";
import { subjectWords } from "@/records/mail";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { Icon } from "@/screen-kit/icon";
import { font, space, useTheme, useTint } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import { ago } from "@/screen-kit/words";
import { ApprovalCard } from "../../approvals/approval-card";
import { FeedReply } from "../asking/feed-reply";
import { useFeedActions } from "../feed-actions";
import { feedCardWords, feedKind, titleOf } from "../feed-kinds";
import type { FeedEntry } from "../feed-order";
import { AlertRow } from "./alert-row";
import { CardTitle } from "./card-title";
import { JobBody } from "./job-body";
import { RequestBody } from "./request-body";

/** One thing that waits on the manager, with the box to ask the assistant about it. */
export function FeedCardView({ entry: { card, sorted, after } }: { entry: FeedEntry }) {
  const theme = useTheme();
  const tint = useTint();
  const now = useNow();
  const kind = feedKind(card.kind);
  const colour = kind && tint(kind.color).fg;
  return (
    <Card style={[styles.card, sorted && styles.sorted]}>
      <View style={styles.top}>
        {kind && <Icon name={kind.icon} size={16} color={colour ?? theme.muted} />}
        <Text style={[font.footnote, styles.words, { color: theme.muted }]}>
          <Text style={[styles.kind, { color: colour }]}>{feedCardWords(card.kind)}</Text> · {ago(card.at, now)}
          {sorted && <Text style={{ color: theme.success }}> · Sorted</Text>}
        </Text>
      </View>
      {sorted ? <Text style={[font.headline, { color: theme.text }]}>{titleOf(card)}</Text> : <Body card={card} />}
      <FeedReply card={card} after={after} />
    </Card>
  );
}

function Body({ card }: { card: FeedCard }) {
  switch (card.kind) {
    case "request":
      return <RequestBody card={card} />;
    case "job":
      return <JobBody card={card} />;
    case "alert":
      return <AlertRow alert={card.alert} hide={card.key} />;
    case "reply":
      return <ReplyBody card={card} />;
    case "approval":
      return <DraftBody card={card} />;
  }
}

function ReplyBody({ card: { reply } }: { card: ReplyFeedCard }) {
  const { muted } = useTheme();
  const open = () => openScreen("/inbox/[id]", { id: reply.threadId });
  return (
    <>
      <CardTitle title={subjectWords(reply.subject)} detail={reply.from && `From ${reply.from}`} onPress={open} />
      {!!reply.line && (
        <Text numberOfLines={2} style={[font.callout, { color: muted }]}>
          {reply.line}
        </Text>
      )}
      <Button label="Open the email" kind="secondary" size="sm" onPress={open} style={styles.button} />
    </>
  );
}

function DraftBody({ card: { approval } }: { card: ApprovalFeedCard }) {
  const { handled, handle, say } = useFeedActions();
  return (
    <ApprovalCard
      bare
      approval={approval}
      handled={handled.get(approval._id)}
      onHandle={(change) => handle(approval._id, change)}
      onDone={say}
    />
  );
}

const styles = StyleSheet.create({
  card: { gap: space.md },
  sorted: { opacity: 0.85 },
  top: { flexDirection: "row", alignItems: "center", gap: 6 },
  words: { flexShrink: 1 },
  kind: { fontWeight: "600" },
  button: { alignSelf: "flex-start" },
});
