import { useEffect, useRef, useState } from "react";
import { queryCache } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ChatSummary } from "@/records/chats";

/** For so long after a question the answer may still be about to begin. */
const ASK_WINDOW = 6_000;
const SOON = 1_500;
const LATER = 8_000;

/** A chat, read more often while the assistant is at it. `markAsked` tells that a question has gone out. */
export function useChat(id: string) {
  const [askedAt, setAskedAt] = useState(0);
  const [askedLately, setAskedLately] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const read = useRpc("chats:get", id ? { conversationId: id } : null, {
    refetchInterval: ({ state }) => (state.data?.busy || Date.now() - askedAt < ASK_WINDOW ? SOON : LATER),
  });
  useEffect(() => () => clearTimeout(timer.current), []);
  useTitleInLists(id, read.data?.title);

  return {
    read,
    askedLately,
    markAsked() {
      setAskedAt(Date.now());
      if (timer.current) return;
      setAskedLately(true);
      timer.current = setTimeout(() => {
        timer.current = undefined;
        setAskedLately(false);
      }, ASK_WINDOW);
    },
  };
}

/** The assistant may have named the chat since the lists of chats were read. */
function useTitleInLists(id: string, title?: string): void {
  useEffect(() => {
    if (title === undefined) return;
    queryCache.setQueriesData<ChatSummary[]>({ queryKey: ["chats:list"] }, (chats) =>
      chats?.some((chat) => chat._id === id && chat.title !== title)
        ? chats.map((chat) => (chat._id === id ? { ...chat, title } : chat))
        : chats,
    );
  }, [id, title]);
}
