import { useLocalSearchParams } from "expo-router";
import { Conversation } from "./conversation";
import { NewComment } from "./new-comment";
import type { CommsParams } from "./open-comments";

/** One conversation about a job, or the form that starts a new one. */
export function Comms() {
  const { jobId, threadId, lineId } = useLocalSearchParams<CommsParams>();
  return threadId ? <Conversation jobId={jobId} threadId={threadId} /> : <NewComment jobId={jobId} lineId={lineId} />;
}
