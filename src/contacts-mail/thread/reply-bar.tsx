import { useState } from "react";
import type { ThreadDetail } from "@/records/mail";
import { plainName } from "@/records/mail-text";
import { confirm } from "@/screen-kit/dialogs";
import { useFormScreen } from "@/screen-kit/use-form-screen";
import { afterSending, WriteBar } from "@/screen-kit/write-bar";
import { replyTo, whereItGoes } from "./thread-facts";
import { useSendReply } from "./use-send-reply";

interface ReplyBarProps {
  threadId: string;
  /** Left out while there is nothing to answer. */
  detail?: ThreadDetail;
}

/** Where a reply is written. One that was begun stays here to be copied when the conversation is gone. */
export function ReplyBar({ threadId, detail }: ReplyBarProps) {
  const [text, setText] = useState("");
  const { send, begin } = useSendReply(threadId, detail?.messages);
  const { address, name } = detail ? replyTo(detail) : {};

  const form = useFormScreen({
    changed: !!text.trim(),
    save: async (): Promise<false> => {
      const isSure = detail && text.trim() && (await confirm("Send this reply?", whereItGoes(detail), "Send", false));
      if (isSure && (await send(text))) setText(afterSending(text));
      return false;
    },
  });

  function type(typed: string) {
    // Whoever sees that it went out may want to say the same again.
    if (!text.trim()) begin();
    setText(typed);
  }

  if (!detail && !text) return null;
  const to = plainName(name) || address;
  return (
    <WriteBar
      label="Your reply"
      placeholder={to ? `Reply to ${to}` : "Reply"}
      value={text}
      onChangeText={type}
      busy={form.busy}
      disabled={!detail || !text.trim()}
      onSend={form.save}
    />
  );
}
