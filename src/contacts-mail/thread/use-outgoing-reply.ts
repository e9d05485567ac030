import { useIsClosed } from "@/screen-kit/saving/use-is-closed";
import { useKept } from "@/screen-kit/saving/use-kept";

interface OutgoingReply {
  text: string;
  /** It didn't go out, and its screen had been left by then. */
  isBack?: boolean;
}

/** The reply that is on its way in a conversation. Whoever goes back finds it there again, until it is out. */
export function useOutgoingReply(threadId: string) {
  const [reply, keep] = useKept<OutgoingReply | undefined>(`reply in ${threadId}`, undefined);
  const isClosed = useIsClosed();

  /** @param send Gives false when the reply still has to be sent. */
  async function keepWhile(text: string, send: () => Promise<boolean>): Promise<boolean> {
    keep({ text });
    const sending = send();
    const isOut = await sending.catch(() => false);
    keep(isOut || !isClosed() ? undefined : { text, isBack: true });
    return sending;
  }

  return {
    text: reply?.text,
    isOnItsWay: !!reply && !reply.isBack,
    forget: () => reply?.isBack && keep(undefined),
    keepWhile,
  };
}
