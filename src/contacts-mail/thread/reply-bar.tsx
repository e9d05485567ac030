import { useState } from "react";
import type { ThreadDetail } from "@/records/mail";
import { plainName } from "@/records/mail-text";
import { confirm } from "@/screen-kit/dialogs";
import { useTakeOut } from "@/screen-kit/saving/sent-text";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { WriteBar } from "@/screen-kit/write-bar";
import { replyTo, whereItGoes } from "./thread-facts";
import { useOutgoingReply } from "./use-outgoing-reply";
import { useSendReply } from "./use-send-reply";

interface ReplyBarProps {
  threadId: string;
  /** Left out while there is nothing to answer. */
  detail?: ThreadDetail;
}

/**
 * Where a reply is written. One that was begun stays here to be copied when the conversation is gone; one that is on its
 * way needn't be waited for.
 */
export function ReplyBar({ threadId, detail }: ReplyBarProps) {
  const [typed, setTyped] = useState<string>();
  const outgoing = useOutgoingReply(threadId);
  const text = typed ?? outgoing.text ?? "";
  const { send, begin } = useSendReply(threadId, detail);
  const takeOut = useTakeOut(text, setTyped);
  const { address, name } = detail ? replyTo(detail) : {};

  const form = useFormScreen({
    changed: !!typed?.trim() && typed !== outgoing.text,
    goesOn: true,
    save: async (): Promise<false> => {
      const isSure = detail && text.trim() && (await confirm("Send this reply?", whereItGoes(detail), "Send", false));
      if (!isSure) return false;
      setTyped(text);
      if (await outgoing.keepWhile(text, () => send(text))) takeOut(text);
      return false;
    },
  });

  function type(next: string) {
    // Whoever sees that it went out may want to say the same again.
    if (!text.trim()) begin();
    outgoing.forget();
    setTyped(next);
  }

  if (!detail && !text) return null;
  const to = plainName(name) || address;
  return (
    <WriteBar
      label="Your reply"
      placeholder={to ? `Reply to ${to}` : "Reply"}
      value={text}
      onChangeText={type}
      busy={form.busy || outgoing.isOnItsWay}
      editable={form.busy || !outgoing.isOnItsWay}
      disabled={!detail || !text.trim()}
      onSend={form.save}
    />
  );
}
