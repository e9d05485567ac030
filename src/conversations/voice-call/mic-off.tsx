import { openAppSettings } from "@/platform/links";
import type { PhoneAnswer } from "@/platform/phone-answer";
import { CALL_GREEN, SEE_THROUGH } from "../call-look/call-colours";
import { DarkCall, DarkPill } from "../call-look/dark-call";

const WORDS = {
  no: "So it can hear you on the call. Zovri only listens while you're on a call, and nothing is kept as a recording.",
  settings: "Your phone has the microphone turned off for Zovri. Turn it on in Settings, then call again.",
};

interface MicOffProps {
  answer: Exclude<PhoneAnswer, "allowed">;
  onAllow: () => void;
  onLeave: () => void;
}

/** Stands in place of a call that couldn't hear anybody. */
export function MicOff({ answer, onAllow, onLeave }: MicOffProps) {
  return (
    <DarkCall
      status="Can't hear you"
      icon="mic-off"
      title="Zovri needs your microphone"
      words={WORDS[answer]}
      foot={<DarkPill label="Not now" colour={SEE_THROUGH} onPress={onLeave} />}
    >
      {answer === "settings" ? (
        <DarkPill
          label="Open Settings"
          icon="settings-outline"
          colour="#FFFFFF"
          ink="#0F172A"
          onPress={openAppSettings}
        />
      ) : (
        <DarkPill label="Allow the microphone" icon="mic" colour={CALL_GREEN} onPress={onAllow} />
      )}
    </DarkCall>
  );
}
