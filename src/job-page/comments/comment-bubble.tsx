import { StyleSheet, Text, View } from "react-native";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { JobComment } from "@/records/comments";
import { confirm } from "@/screen-kit/dialogs";
import { Icon } from "@/screen-kit/icon";
import { Pill } from "@/screen-kit/pill";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { TapArea } from "@/screen-kit/tap-area";
import { font, radius, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { when } from "@/screen-kit/words";
import { CommentReactions } from "./comment-reactions";
import { type CommentThread, CUSTOMER_COLOR, isFromCustomer, writerOf } from "./conversations";
import { savedComments } from "./saved-comments";
import { useShowThread } from "./use-show-thread";

interface CommentBubbleProps {
  jobId: string;
  comment: JobComment;
  thread: CommentThread;
}

/** One comment of a conversation. */
export function CommentBubble({ jobId, comment, thread }: CommentBubbleProps) {
  const { _id, mine, at, body, reactions } = comment;
  const theme = useTheme();
  const now = useNow();
  const remove = useRemoveComment(jobId, comment, thread);
  const isCustomer = isFromCustomer(comment);
  const fill = isCustomer ? theme.warningSoft : mine ? theme.primarySoft : theme.card;
  return (
    <View style={[styles.bubble, { backgroundColor: fill }, comment !== thread.root && styles.reply]}>
      <View style={styles.top}>
        <View style={styles.who}>
          <Text style={[font.subhead, styles.author, { color: theme.text }]}>{mine ? "You" : writerOf(comment)}</Text>
          {isCustomer && <Pill label="Customer" color={CUSTOMER_COLOR} />}
          <Text style={[font.footnote, { color: theme.muted }]}>{when(at, now)}</Text>
        </View>
        {mine && (
          <TapArea accessibilityLabel="Delete comment" hitSlop={13} onPress={remove}>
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

function useRemoveComment(jobId: string, { _id }: JobComment, { id, comments, shared }: CommentThread) {
  const showThread = useShowThread();
  const deleteAndLeave = useDeleteAndLeave();
  const { run } = useAction(async () => {
    const isSure = await confirm(
      "Delete this comment?",
      `It comes off the conversation for everyone${shared ? ", the customer included" : ""}.`,
      "Delete",
    );
    if (!isSure) return;
    const [next] = comments.filter((other) => other._id !== _id);
    if (!next) return deleteAndLeave(() => remove(jobId, _id));
    await remove(jobId, _id);
    // The server has given the conversation the id of its next comment.
    if (_id === id) showThread(next._id);
  });
  return run;
}

const remove = (jobId: string, commentId: string) =>
  save("comments:remove", { commentId }).catch(
    didItEverLand(async () => !(await savedComments(jobId)).some(({ _id }) => _id === commentId)),
  );

const styles = StyleSheet.create({
  bubble: { padding: space.md, gap: space.sm, borderRadius: radius.lg },
  reply: { marginLeft: space.lg },
  top: { flexDirection: "row", gap: space.sm },
  who: { flex: 1, flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: space.sm, rowGap: 2 },
  author: { flexShrink: 1, fontWeight: "600" },
});
