import { createContext, type PropsWithChildren, use, useState } from "react";
import { ReadsOnScreen, useReadsOnScreen } from "@/app-frame/reading/reads-on-screen";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";

const HoldReads = createContext((_isHeld: boolean) => {});

/** Around a screen that can delete what it shows. */
export function Deletable({ children }: PropsWithChildren) {
  const isOnScreen = useReadsOnScreen();
  const [isHeld, holdReads] = useState(false);
  return (
    <HoldReads value={holdReads}>
      <ReadsOnScreen value={isOnScreen && !isHeld}>{children}</ReadsOnScreen>
    </HoldReads>
  );
}

const CLOSED_AFTER = 1_000;

/**
 * Deletes what the screen shows and closes it. Until then the screen stays as it was: its reads are held, since they
 * would only find that nothing is left. A screen with a form gives its own `leave`, which doesn't ask about what was typed.
 */
export function useDeleteAndLeave(leaveForm?: () => void) {
  const holdReads = use(HoldReads);
  const leaveScreen = useLeaveScreen();
  const leave = leaveForm ?? leaveScreen;
  return async <Answer,>(deleteIt: () => Promise<Answer>): Promise<Answer> => {
    holdReads(true);
    const answer = await deleteIt().catch((error) => {
      holdReads(false);
      throw error;
    });
    leave();
    // What held it open, such as a half-typed reply, may still need to know that nothing is left.
    setTimeout(holdReads, CLOSED_AFTER, false);
    return answer;
  };
}
