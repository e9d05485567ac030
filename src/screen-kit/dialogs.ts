import { recordProblem } from "@/app-frame/product-analytics";
import { showAlert } from "@/platform/alert";
import { PhoneSaidNo, sayTurnOnInSettings } from "./phone-permissions";

/** Asks before something that can't be taken back or that a customer sees. True when the user goes ahead. */
export const confirm = (
  title: string,
  message: string,
  actionLabel: string,
  destructive = true,
  cancelLabel = "Cancel",
): Promise<boolean> =>
  new Promise((answer) => {
    showAlert(
      title,
      message,
      [
        { text: cancelLabel, style: "cancel", onPress: () => answer(false) },
        { text: actionLabel, style: destructive ? "destructive" : "default", onPress: () => answer(true) },
      ],
      () => answer(false),
    );
  });

const WENT_WRONG = "Something went wrong. Try again.";

/** Tells the user that an action failed. */
export const sayError = (error: unknown): void => sayErrorAs("That didn't save", error);

/** The same under a title of the screen's own; `fallback` are the words for a failure that brings none. */
export function sayErrorAs(title: string, error: unknown, fallback = WENT_WRONG): void {
  if (error instanceof PhoneSaidNo) {
    sayTurnOnInSettings(error);
    return;
  }
  recordProblem("Save didn't work", error);
  showAlert(title, error instanceof Error ? error.message : fallback);
}
