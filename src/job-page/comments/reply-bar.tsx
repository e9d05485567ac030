import { useState } from "react";
import { StyleSheet, TextInput, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { fieldBox } from "@/screen-kit/labelled";
import { space, useTheme } from "@/screen-kit/theme";
import { useFormScreen } from "@/screen-kit/use-form-screen";
import type { ChangeConversation } from "./conversation-head";
import type { CommentThread } from "./conversations";
import { usePostComment } from "./use-post-comment";

interface ReplyBarProps {
  jobId: string;
  thread?: CommentThread;
  /** What stands in it at first. */
  draft: string;
  change: ChangeConversation;
}

/** Where a reply is written. One that was begun stays here to be copied when the conversation is gone. */
export function ReplyBar({ jobId, thread, draft, change }: ReplyBarProps) {
  const theme = useTheme();
  const [text, setText] = useState(draft);
  const { post, forget } = usePostComment(jobId, thread?.comments);

  async function reply() {
    if (!thread || !text.trim()) return;
    if (thread.shared && !(await sureForCustomer())) return;
    const { _id, targetKind, targetId } = thread.root;
    const { isSent } = await post({ targetKind, targetId, body: text.trim(), parentId: _id });
    // What was typed meanwhile stays.
    if (isSent) setText((now) => (now.startsWith(text) ? now.slice(text.length).trimStart() : now));
  }

  const form = useFormScreen({
    changed: !!text.trim(),
    save: async (): Promise<false> => {
      await change.run(reply);
      return false;
    },
  });

  function type(typed: string) {
    // Whoever begins anew may want to say the same again.
    if (!typed.trim()) forget();
    setText(typed);
  }

  if (!thread && !text) return null;
  return (
    <View style={[styles.bar, { backgroundColor: theme.card, borderColor: theme.border }]}>
      <TextInput
        accessibilityLabel={thread?.shared ? "Reply to the customer" : "Reply to the team"}
        placeholder={thread?.shared ? "Reply. The customer will see this" : "Reply to the team"}
        placeholderTextColor={theme.faint}
        value={text}
        onChangeText={type}
        multiline
        style={[
          styles.field,
          { backgroundColor: theme.input, borderColor: theme.border, outlineColor: theme.primary, color: theme.text },
        ]}
      />
      <Button label="Send" busy={change.busy} disabled={!thread || !text.trim()} onPress={form.save} />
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
