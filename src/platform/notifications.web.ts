/*
 * Turns the preview's messages into browser notifications and calls to the app. A message with a
 * notification goes to the listener and is then shown; one with a `ring` goes to the work as JSON.
 * A click puts the tap into `tapped`, where it stays until `forgetLastTap` or a later click.
 */
import type { NotificationChannel, NotificationTap } from "./notification-types";
import { onPreviewMessage, type PreviewMessage, previewPhone } from "./preview-messages.web";
import { sharedValue, useShared } from "./shared-value";

/** Browsers show a page's notifications also while it is open, and have no channels. */
export const showNotificationsWhileOpen = (): void => {};
export const makeChannel = async (_channel: NotificationChannel): Promise<void> => {};

/**
 * Asked before each use of `Notification`, whose bare name would throw in a browser without it.
 */
const hasNotifications = "Notification" in window;

export const mayNotify = async (): Promise<boolean> => hasNotifications && Notification.permission === "granted";

export const askToNotify = async (): Promise<boolean> =>
  hasNotifications && (await Notification.requestPermission()) === "granted";

export const pushToken = async (_projectId: string): Promise<string> => previewPhone();

export const onNotification = (listener: () => void): (() => void) =>
  onPreviewMessage((message) => {
    if (!message.notification) return;
    listener();
    show(message.id, message.notification);
  });

function show(id: string, { title, body, data }: NonNullable<PreviewMessage["notification"]>): void {
  // A notification with the same tag takes the earlier one's place instead of joining it.
  const notification = new Notification(title, { body, tag: id });
  notification.onclick = () => {
    window.focus();
    tapped.set({ notificationId: id, data });
  };
}

export const onMessage = (work: (message: string) => Promise<void>): void => {
  onPreviewMessage(({ ring }) => ring && work(JSON.stringify({ ring })));
};

/**
 * Has to stand above `lastTap`, which takes `tapped.get` as the module loads; `show` needs it only
 * at a click.
 */
const tapped = sharedValue<NotificationTap | undefined>(undefined);

export const useLastTap = () => useShared(tapped);

export const lastTap = tapped.get;

export const forgetLastTap = (): void => tapped.set(undefined);
