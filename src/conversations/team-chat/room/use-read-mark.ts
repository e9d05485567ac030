import { useEffect } from "react";
import { refreshPath } from "@/app-frame/query-cache";
import { callServer } from "@/app-frame/server-client";
import type { TeamRoomKey } from "@/records/team-chat";

const COUNTS = ["feed:counts", "comments:teamRecentChats", "comments:teamUnread"] as const;

/** Whoever has the room open has read it to its newest message. One that fails is made up for by the next. */
export function useReadMark({ jobId, channel }: TeamRoomKey, newestId?: string): void {
  useEffect(() => {
    if (!newestId) return;
    callServer("mutation", "comments:teamMarkRead", jobId ? { jobId } : { channel })
      .then(() => Promise.all(COUNTS.map(refreshPath)))
      .catch(() => {});
  }, [jobId, channel, newestId]);
}
