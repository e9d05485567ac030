import { useState } from "react";
import { confirm } from "@/screen-kit/dialogs";
import { useTakeOut } from "@/screen-kit/saving/sent-text";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { WriteBar } from "@/screen-kit/write-bar";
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
  const [text, setText] = useState(draft);
  const takeOut = useTakeOut(text, setText);
  const { post, forget } = usePostComment(jobId, thread?.comments);

  async function reply() {
    if (!thread || !text.trim()) return;
    if (thread.shared && !(await sureForCustomer())) return;
    const { _id, targetKind, targetId } = thread.root;
    const { isSent } = await post({ targetKind, targetId, body: text.trim(), parentId: _id });
    if (isSent) takeOut(text);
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
    <WriteBar
      label={thread?.shared ? "Reply to the customer" : "Reply to the team"}
      placeholder={thread?.shared ? "Reply. The customer will see this" : "Reply to the team"}
      value={text}
      onChangeText={type}
      busy={change.busy}
      disabled={!thread || !text.trim()}
      onSend={form.save}
    />
  );
}

const sureForCustomer = () =>
  confirm("Send to the customer?", "They'll see this reply on their link to the job.", "Send", false);
