import { useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { refreshReads } from "@/app-frame/query-cache";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { fieldBox } from "@/screen-kit/labelled";
import { space, useTheme } from "@/screen-kit/theme";
import type { ChangeConversation } from "./conversation-head";
import type { CommentThread } from "./conversations";
import { usePostComment } from "./use-post-comment";

interface ReplyBarProps {
  jobId: string;
  thread?: CommentThread;
  change: ChangeConversation;
  /** It has arrived; the conversation is about to show it. */
  onReply: () => void;
}

/** Where a reply is written. One that was begun stays here to be copied when the conversation is gone. */
export function ReplyBar({ jobId, thread, change, onReply }: ReplyBarProps) {
  const theme = useTheme();
  const [text, setText] = useState("");
  const postComment = usePostComment(jobId, thread?.comments);
  if (!thread && !text) return null;

  const send = async () => {
    if (!thread || !text.trim()) return;
    if (thread.shared && !(await sureForCustomer())) return;
    const { _id, targetKind, targetId } = thread.root;
    await postComment({ targetKind, targetId, body: text.trim(), parentId: _id });
    // What was typed meanwhile stays.
    setText((now) => (now.startsWith(text) ? now.slice(text.length).trimStart() : now));
    onReply();
    await refreshReads();
  };
  return (
    <View style={[styles.bar, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <TextInput
        accessibilityLabel={thread?.shared ? "Reply to the customer" : "Reply to the team"}
        placeholder={thread?.shared ? "Reply. The customer will see this" : "Reply to the team"}
        placeholderTextColor={theme.faint}
        value={text}
        onChangeText={setText}
        multiline
        style={[styles.field, { backgroundColor: theme.input, borderColor: theme.border, color: theme.text }]}
      />
      <Button label="Send" busy={change.busy} disabled={!thread || !text.trim()} onPress={() => change.run(send)} />
    </View>
  );
}

const sureForCustomer = () =>
  confirm("Send to the customer?", "They'll see this reply on their link to the job.", "Send", false);

const styles = StyleSheet.create({
  bar: {
    flexDirection: "row",
    alignItems: "flex-end",
    gap: space.sm,
    padding: space.sm,
    borderTopWidth: StyleSheet.hairlineWidth,
  },
  field: { ...fieldBox, flex: 1, maxHeight: 140, fontSize: 16 },
});
