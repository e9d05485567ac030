/*
 * Gives a refusal by the phone the form of an error with a title of its own, and shows such an
 * error as an alert that leads to the settings.
 */
import { showAlert } from "@/platform/alert";
import { openAppSettings } from "@/platform/links";

export { askForMicrophone, microphoneAllowed } from "@/platform/microphone";

/** The phone refused something; the way out leads through its settings. `sayError` shows it as such. */
export class PhoneSaidNo extends Error {
  override name = "PhoneSaidNo";

  constructor(
    readonly title: string,
    message: string,
  ) {
    super(message);
  }
}

/**
 * A function, so that each refusal makes a new error with its own stack.
 */
export const CAMERA_SAID_NO = () =>
  new PhoneSaidNo(
    "Zovri needs the camera",
    "Your phone has the camera turned off for Zovri. Turn it on in Settings, then take the photo again.",
  );

export const PHOTOS_SAID_NO = () =>
  new PhoneSaidNo(
    "Zovri needs your photos",
    "Your phone has photos turned off for Zovri. Turn them on in Settings, then choose the photos again.",
  );

/**
 * "Not now" has no handler: it just closes the alert.
 */
export function sayTurnOnInSettings({ title, message }: PhoneSaidNo): void {
  showAlert(title, message, [
    { text: "Not now", style: "cancel" },
    { text: "Open Settings", onPress: openAppSettings },
  ]);
}
