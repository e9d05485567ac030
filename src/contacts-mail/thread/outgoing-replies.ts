import { addClearingStep, currentSignIn } from "@/app-frame/session";
import { sharedValue, useShared } from "@/platform/shared-value";

interface OutgoingReply {
  text: string;
  /** It didn't go out, and its screen had been left by then. */
  isBack?: boolean;
}

/** By conversation. Whoever goes back while a reply is on its way finds it there again, until it is out. */
const replies = sharedValue<Readonly<Record<string, OutgoingReply | undefined>>>({});
addClearingStep(async () => replies.set({}));

const keep = (threadId: string, reply?: OutgoingReply) => replies.set({ ...replies.get(), [threadId]: reply });

export function useOutgoingReply(threadId: string) {
  const { text, isBack = false } = useShared(replies)[threadId] ?? {};
  return { text, isOnItsWay: text !== undefined && !isBack, forget: () => isBack && keep(threadId) };
}

/** @param send Gives false when the reply still has to be sent. */
export async function keepWhile(
  send: () => Promise<boolean>,
  { threadId, text, isClosed }: { threadId: string; text: string; isClosed: () => boolean },
): Promise<boolean> {
  const signIn = currentSignIn();
  let isOut = false;
  keep(threadId, { text });
  try {
    isOut = await send();
    return isOut;
  } finally {
    if (signIn === currentSignIn()) keep(threadId, isOut || !isClosed() ? undefined : { text, isBack: true });
  }
}
