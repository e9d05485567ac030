import { useLocalSearchParams } from "expo-router";
import { useState } from "react";
import { Deletable } from "@/screen-kit/saving/deletable";
import { Conversation } from "./conversation";
import { NewComment } from "./new-comment";
import type { CommsParams } from "./open-comments";

/** One conversation about a job, or the form that starts a new one. */
export function Comms() {
  const { jobId, threadId, lineId } = useLocalSearchParams<CommsParams>();
  /** Typed for a new conversation that turned out to be there already. */
  const [unsent, setUnsent] = useState("");
  return (
    <Deletable>
      {threadId ? (
        <Conversation jobId={jobId} threadId={threadId} draft={unsent} />
      ) : (
        <NewComment jobId={jobId} lineId={lineId} onUnsent={setUnsent} />
      )}
    </Deletable>
  );
}
