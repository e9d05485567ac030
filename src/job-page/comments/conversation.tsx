import type { UseQueryResult } from "@tanstack/react-query";
import { Stack } from "expo-router/stack";
import { useEffect, useRef, useState } from "react";
import { type ScrollView, StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { JobComments } from "@/records/comments";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { CommentBubble } from "./comment-bubble";
import { ConversationHead } from "./conversation-head";
import { type CommentThread, conversationsOf, conversationWith } from "./conversations";
import { ReplyBar } from "./reply-bar";

interface ConversationProps {
  jobId: string;
  threadId: string;
  /** A reply that was typed already. */
  draft: string;
}

/** One conversation, to read, answer and resolve. */
export function Conversation({ jobId, threadId, draft }: ConversationProps) {
  const read = useRpc("comments:forProject", { projectId: jobId }, { refetchInterval: 15_000 });
  const thread = useThread(read.data, threadId);
  // One change at a time: a reply would open again what is just being resolved.
  const change = useAction((work: () => Promise<void>) => work());
  const page = useReplyInView(thread);
  const refresh = useRefresh(read);

  return (
    <>
      <View style={styles.body}>
        {thread ? (
          <Page ref={page} {...refresh} refreshing={read.isRefetching}>
            <ConversationHead jobId={jobId} thread={thread} names={read.data?.targets} change={change} />
            <View style={styles.comments}>
              {thread.comments.map((comment) => (
                <CommentBubble key={comment._id} jobId={jobId} comment={comment} thread={thread} />
              ))}
            </View>
          </Page>
        ) : (
          <NoConversation read={read} />
        )}
      </View>
      <ReplyBar jobId={jobId} thread={thread} draft={draft} change={change} />
    </>
  );
}

/** Stays with the conversation when somebody deletes its first comment while it is being read or answered. */
function useThread(data: JobComments | undefined, threadId: string) {
  const [seenId, setSeenId] = useState<string>();
  const thread = conversationWith(conversationsOf(data?.comments ?? []), threadId, seenId);
  if (thread && thread.last._id !== seenId) setSeenId(thread.last._id);
  return thread;
}

/** Scrolls to the user's reply as soon as it stands under the others. */
function useReplyInView(thread: CommentThread | undefined) {
  const page = useRef<ScrollView>(null);
  const seen = useRef(0);
  const count = thread?.comments.length ?? 0;
  const isMine = !!thread?.last.mine;
  useEffect(() => {
    if (isMine && seen.current > 0 && count > seen.current) page.current?.scrollToEnd();
    seen.current = count;
  }, [count, isMine]);
  return page;
}

function NoConversation({ read }: { read: UseQueryResult<JobComments> }) {
  const leave = useLeaveScreen();
  // What was read before this screen opened may not have a conversation that has just been started.
  const isOld = !!read.error || (read.isFetching && !read.isFetchedAfterMount);
  return (
    <Loaded read={isOld ? { ...read, data: undefined } : read}>
      {() => (
        <Page>
          <Stack.Screen options={{ title: "Comment", headerRight: undefined }} />
          <Empty
            icon="chatbox-ellipses-outline"
            title="This conversation isn't here any more"
            body="Its comments may have been deleted."
            action={<Button label="Back to the job" kind="secondary" onPress={leave} />}
          />
        </Page>
      )}
    </Loaded>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 }, comments: { gap: space.sm } });
