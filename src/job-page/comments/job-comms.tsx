import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Button } from "@/screen-kit/button";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Pill } from "@/screen-kit/pill";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { TextAction } from "@/screen-kit/text-action";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useNow } from "@/screen-kit/use-now";
import {
  aboutOf,
  type CommentThread,
  conversationFacts,
  conversationPill,
  conversationsOf,
  isAboutLine,
  linesOf,
  waitsForUs,
} from "./conversations";
import { openComments } from "./open-comments";

interface JobCommsProps {
  jobId: string;
  /** Only the comments about this line. */
  lineId?: string;
}

/** The conversations about a job, or about one of its lines. */
export function JobComms({ jobId, lineId }: JobCommsProps) {
  const { faint } = useTheme();
  const read = useRpc("comments:forProject", { projectId: jobId });
  const { error, isPending, isFetching, refetch } = read;
  // Old comments would look as if nobody had answered since.
  const data = error ? undefined : read.data;
  const lines = linesOf(useRpc("entities:getDetail", { entityId: jobId }).data);
  const [showsResolved, setShowsResolved] = useState(false);
  const all = conversationsOf(data?.comments ?? []).filter((thread) => !lineId || isAboutLine(thread, lineId));
  // A line's notes stand below, with what removes them.
  usePushesOn(Number(!!data) + all.length);
  const open = all.filter(({ resolved }) => !resolved);
  const resolved = all.filter((thread) => thread.resolved);
  const shown = showsResolved ? [...open, ...resolved] : open;
  const write = () => openComments(lineId ? { jobId, lineId } : { jobId });

  return (
    <View style={styles.block}>
      <Section
        title={`${lineId ? "Comments on this line" : "Comments"}${open.length ? ` (${open.length})` : ""}`}
        action={<TextAction label="New comment" onPress={write} />}
      >
        <Rows>
          {!data && (isPending || isFetching) && <Row title="Loading…" />}
          {!data && !isPending && !isFetching && (
            <Row title="Couldn't load the comments" subtitle="Tap to try again." onPress={refetch} />
          )}
          {data && !shown.length && (
            <Empty
              icon="chatbox-ellipses-outline"
              title={resolved.length ? "Nothing open" : "No comments yet"}
              body={
                lineId
                  ? "Ask or note something about this line, for the team or for the customer."
                  : "Talk about this job or one of its lines, with the team or with the customer."
              }
              action={<Button label="New comment" kind="secondary" onPress={write} />}
            />
          )}
          <LongRows
            data={shown}
            keyExtractor={({ id }) => id}
            renderItem={({ item: thread }) => (
              <ConversationRow
                thread={thread}
                about={aboutOf(thread.root, lines, data?.targets)}
                onPress={() => openComments({ jobId, threadId: thread.id })}
              />
            )}
          />
          {resolved.length > 0 && (
            <Row
              title={`${showsResolved ? "Hide" : "Show"} ${resolved.length} resolved`}
              chevron={false}
              onPress={() => setShowsResolved(!showsResolved)}
            />
          )}
        </Rows>
      </Section>
      <Text style={[font.footnote, styles.note, { color: faint }]}>
        Comments are for the team unless you share them. Shared ones show on the customer’s link to this job.
      </Text>
    </View>
  );
}

interface ConversationRowProps {
  thread: CommentThread;
  about: string;
  onPress: () => void;
}

function ConversationRow({ thread, about, onPress }: ConversationRowProps) {
  const now = useNow();
  const pill = conversationPill(thread);
  return (
    <Row
      // Who reads it must not be cut.
      whole="subtitle"
      title={thread.root.body}
      subtitle={conversationFacts(thread, about, now)}
      bold={waitsForUs(thread)}
      right={pill && <Pill {...pill} />}
      rightLabel={pill?.label}
      onPress={onPress}
    />
  );
}

const styles = StyleSheet.create({
  block: { gap: space.sm },
  note: { paddingHorizontal: space.xs },
});
