import { useEffect } from "react";
import { callsNative } from "@/app-frame/ringing/call-ringing";
import type { RingCard } from "@/records/ring";
import { useScreenFocused } from "@/screen-kit/page/screen-focus";

/** The phone's own voice. A build without the module that rings stays silent. */
export const deviceVoice = {
  /** Reads out what a ring is about, from its first word. */
  begin: ({ said }: Pick<RingCard, "said">): void => callsNative?.say(said),
  say: (text: string): void => callsNative?.say(text),
  stop: (): void => callsNative?.stopSpeaking(),
};

/** What is heard on a call: the phone's own voice, which costs nothing. */
export const callVoice = deviceVoice;

/** What a screen has the phone read out ends when the user leaves it, but not a ring that they have answered meanwhile. */
export function useVoiceOfScreen(): void {
  const isSeen = useScreenFocused();
  useEffect(() => {
    if (!isSeen) return;
    return () => {
      if (!callsNative?.currentRing()) callVoice.stop();
    };
  }, [isSeen]);
}
