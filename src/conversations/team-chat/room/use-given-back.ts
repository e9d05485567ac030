import { useEffect, useEffectEvent, useRef } from "react";
import { currentSignIn } from "@/app-frame/session";
import type { TeamRoomKey } from "@/records/team-chat";
import type { Outgoing } from "./outgoing";

/** What failed after its room had been left, until somebody opens the room again. */
const leftBehind = new Map<string, { message: Outgoing; signIn: number }>();

/** Gives a message that failed back to its room: at once, or when the same person opens that the next time. */
export function useGivenBack({ jobId, channel }: TeamRoomKey, putBack: (message: Outgoing) => void) {
  const room = jobId ?? `#${channel}`;
  const isOpen = useRef(false);
  const takeUp = useEffectEvent(() => {
    const left = leftBehind.get(room);
    leftBehind.delete(room);
    if (left?.signIn === currentSignIn()) putBack(left.message);
  });
  useEffect(() => {
    isOpen.current = true;
    takeUp();
    return () => {
      isOpen.current = false;
    };
  }, []);

  return (message: Outgoing, signIn: number) => {
    if (isOpen.current) putBack(message);
    else leftBehind.set(room, { message, signIn });
  };
}
