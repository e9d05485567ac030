import { useEffect, useState } from "react";
import { onAppState } from "@/platform/app-state";
import type { PhoneAnswer } from "@/platform/phone-answer";
import { askForMicrophone, microphoneAllowed } from "@/screen-kit/phone-permissions";

/** Where the phone can't even be asked, the call itself finds out whether it hears anything. */
const answerOfPhone = (): Promise<PhoneAnswer> => askForMicrophone().catch(() => "allowed");

/** Asks for the microphone when a call opens, and notices when it is turned on in the phone's settings. */
export function useMicrophone() {
  const [answer, setAnswer] = useState<PhoneAnswer | "asking">("asking");
  useEffect(() => {
    answerOfPhone().then(setAnswer);
  }, []);

  const isOff = answer === "no" || answer === "settings";
  useEffect(() => {
    if (!isOff) return;
    return onAppState(async (state) => {
      if (state === "active" && (await microphoneAllowed().catch(() => false))) setAnswer("allowed");
    });
  }, [isOff]);

  return {
    answer,
    ask: async () => setAnswer(await answerOfPhone()),
    /** The call has found it turned off. */
    notice: () => setAnswer("settings"),
  };
}
