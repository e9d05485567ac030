import { StyleSheet, Text, View } from "react-native";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import type { JobComment } from "@/records/comments";
import { confirm } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { Pill } from "@/screen-kit/pill";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { CommentReactions } from "./comment-reactions";
import { type CommentThread, CUSTOMER_COLOR, isFromCustomer } from "./conversations";
import { useShowThread } from "./use-show-thread";

interface CommentBubbleProps {
  comment: JobComment;
  thread: CommentThread;
}

/** One comment of a conversation. */
export function CommentBubble({ comment, thread }: CommentBubbleProps) {
  const { _id, authorName, mine, at, body, reactions } = comment;
  const theme = useTheme();
  const now = useNow();
  const remove = useRemoveComment(comment, thread);
  const isCustomer = isFromCustomer(comment);
  const fill = isCustomer ? theme.warningSoft : mine ? theme.primarySoft : theme.card;
  return (
    <View style={[styles.bubble, { backgroundColor: fill }, comment !== thread.root && styles.reply]}>
      <View style={styles.top}>
        <View style={styles.who}>
          <Text style={[font.subhead, styles.author, { color: theme.text }]}>{mine ? "You" : authorName}</Text>
          {isCustomer && <Pill label="Customer" color={CUSTOMER_COLOR} />}
          <Text style={[font.footnote, { color: theme.muted }]}>{when(at, now)}</Text>
        </View>
        {mine && (
          <TapArea accessibilityLabel="Delete comment" hitSlop={12} onPress={remove}>
            <Icon name="trash-outline" size={18} color={theme.muted} />
          </TapArea>
        )}
      </View>
      <Text selectable style={[font.body, { color: theme.text }]}>
        {body}
      </Text>
      <CommentReactions commentId={_id} reactions={reactions} />
    </View>
  );
}

function useRemoveComment({ _id }: JobComment, { id, comments, shared }: CommentThread) {
  const showThread = useShowThread();
  const leave = useLeaveScreen();
  const { run } = useAction(async () => {
    const isSure = await confirm(
      "Delete this comment?",
      `It comes off the conversation for everyone${shared ? ", the customer included" : ""}.`,
      "Delete",
    );
    if (!isSure) return;
    await rpc("mutation", "comments:remove", { commentId: _id });
    const [next] = comments.filter((other) => other._id !== _id);
    if (!next) leave();
    // The server has given the conversation the id of its next comment.
    else if (_id === id) showThread(next._id);
    await refreshReads();
  });
  return run;
}

const styles = StyleSheet.create({
  bubble: { padding: space.md, gap: space.sm, borderRadius: radius.lg },
  reply: { marginLeft: space.lg },
  top: { flexDirection: "row", gap: space.sm },
  who: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.sm, rowGap: 2 },
  author: { flexShrink: 1, fontWeight: "600" },
});
