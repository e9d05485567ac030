import { createContext, type PropsWithChildren, use, useState } from "react";
import { ReadsOnScreen, useReadsOnScreen } from "@/app-frame/reading/reads-on-screen";
import { useLeaveScreen } from "@/screen-kit/page/leave-screen";

const Rest = createContext((_rests: boolean) => {});

/** Around a screen that can delete what it shows. */
export function Deletable({ children }: PropsWithChildren) {
  const isOnScreen = useReadsOnScreen();
  const [rests, rest] = useState(false);
  return (
    <Rest value={rest}>
      <ReadsOnScreen value={isOnScreen && !rests}>{children}</ReadsOnScreen>
    </Rest>
  );
}

const CLOSED_AFTER = 1_000;

/**
 * Deletes what the screen shows and closes it. Until then the screen stays as it was: its reads rest, since they would
 * only find that nothing is left. A screen with a form gives its own `leave`, which doesn't ask about what was typed.
 */
export function useDeleteAndLeave(leaveForm?: () => void) {
  const rest = use(Rest);
  const leaveScreen = useLeaveScreen();
  const leave = leaveForm ?? leaveScreen;
  return async <Answer,>(deleteIt: () => Promise<Answer>): Promise<Answer> => {
    rest(true);
    const answer = await deleteIt().catch((error) => {
      rest(false);
      throw error;
    });
    leave();
    // What held it open, such as a half-typed reply, may still need to know that nothing is left.
    setTimeout(rest, CLOSED_AFTER, false);
    return answer;
  };
}
