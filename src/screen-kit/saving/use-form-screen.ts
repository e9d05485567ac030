import { router, useNavigation } from "expo-router";
import { type NavigationAction, StackActions, usePreventRemove } from "expo-router/react-navigation";
import { useEffect, useRef } from "react";
import { followTab, holdTab, isTabWaiting } from "@/app-frame/opening/open-screen";
import { useScreenPlace } from "@/app-frame/reading/reads-on-screen";
import { confirm } from "@/screen-kit/dialogs";
import { useRestAround } from "@/screen-kit/fields-rest";
import { useBackButton } from "@/screen-kit/page/use-back-button";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { useAction } from "@/screen-kit/use-action";

interface FormScreen<Args extends unknown[], Answer> {
  /** Something on the form differs from what it opened with. */
  changed: boolean;
  /** Where it was typed, for the question before it is lost: "on this line". */
  where?: string;
  /** Sends the form; the screen closes after it, unless it gives false. */
  save: (...args: Args) => Promise<Answer>;
  /** Opens what was made, once the screen has closed. Whoever has gone elsewhere meanwhile stays there. */
  next?: (answer: Exclude<Answer, false>) => void;
  /** The save goes on once the screen has been left; what comes of it is the caller's to mind. */
  goesOn?: boolean;
  /** Where going back leads from a step within the screen; what was typed there stays. */
  back?: () => void;
}

/**
 * A screen with a form: `save` for its button, `leave` for "Cancel" and after anything else that ends it. Every other way
 * back (the header's arrow, the phone's own) asks first while something has changed, and waits while the form is being
 * saved, so that what was typed is still there if that fails.
 */
export function useFormScreen<Args extends unknown[], Answer>({
  changed,
  where,
  save,
  next,
  goesOn = false,
  back,
}: FormScreen<Args, Answer>) {
  const navigation = useNavigation();
  const leaveScreen = useLeaveScreen();
  const place = useScreenPlace();
  const isLeaving = useRef(false);
  const leave = () => {
    isLeaving.current = true;
    leaveScreen();
  };
  const { run, busy } = useAction(async (...args: Args) => {
    const answer = await (goesOn ? save(...args) : place.closesAfter(save(...args)));
    if (answer === false) return;
    const isWaitedFor = navigation.isFocused() && !isTabWaiting();
    leave();
    if (isWaitedFor) next?.(answer as Exclude<Answer, false>);
  });
  const isSaving = busy && !goesOn;
  useRestAround("all", isSaving);
  // A tab that waits for the save is gone on to once the form has closed, or rests no more.
  useEffect(() => (isSaving ? () => void setTimeout(followTab) : undefined), [isSaving]);

  /** Whoever is led down past this screen sees what it asks. What lay over it goes, also as the action's source. */
  function uncover(asked: NavigationAction): NavigationAction {
    const covering = place.stepsBack();
    if (covering <= 0) return asked;
    const action = { ...asked, source: undefined };
    navigation.dispatch({ ...action, ...StackActions.pop(covering) });
    return action;
  }

  async function askFirst(asked: NavigationAction) {
    const action = uncover(asked);
    if (await mayLeave(where)) navigation.dispatch(action);
  }

  const isHeld = isSaving || changed || !!back;
  // By itself, a browser's way back asks nobody.
  useBackButton(isHeld, () => router.back());
  usePreventRemove(isHeld, async ({ data: { action } }) => {
    if (!isLeaving.current) {
      const isLedDown = action.type === "POP_TO";
      if (isSaving) {
        if (!isLedDown) return;
        holdTab();
        // A question of the save's may be waiting until this is in front.
        uncover(action);
        return;
      }
      if (back && !isLedDown) return back();
      if (changed) return askFirst(action);
    }
    navigation.dispatch(action);
  });
  return { save: run, leave, busy };
}

/** Asks before what was typed is lost. */
export const mayLeave = (where = "here") =>
  confirm("Leave without saving?", `What you changed ${where} isn't saved yet.`, "Leave it", true, "Stay");
