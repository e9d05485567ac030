import { impactAsync, NotificationFeedbackType, notificationAsync, selectionAsync } from "expo-haptics";

const { Success, Warning } = NotificationFeedbackType;

const FEELS = {
  success: () => notificationAsync(Success),
  warning: () => notificationAsync(Warning),
  /** Something changed over, such as a pause. */
  selection: () => selectionAsync(),
  /** Something was picked up to be dragged. */
  pickUp: () => impactAsync(),
};

/** Lets the hand feel what has happened. It never fails: there are phones that can't, or have it turned off. */
export function haptic(feel: keyof typeof FEELS): void {
  FEELS[feel]().catch(() => {});
}
