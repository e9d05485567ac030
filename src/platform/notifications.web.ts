import { useSyncExternalStore } from "react";
import type { NotificationChannel, NotificationTap } from "./notification-types";
import { onPreviewMessage, type PreviewMessage, previewPhone } from "./preview-messages.web";

/** Browsers show a page's notifications also while it is open, and have no channels. */
export const showNotificationsWhileOpen = (): void => {};
export const makeChannel = async (_channel: NotificationChannel): Promise<void> => {};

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
  const notification = new Notification(title, { body, tag: id });
  notification.onclick = () => {
    window.focus();
    keepTap({ notificationId: id, data });
  };
}

let lastTap: NotificationTap | undefined;
const tapListeners = new Set<() => void>();

function keepTap(tap: NotificationTap | undefined): void {
  lastTap = tap;
  for (const listener of tapListeners) listener();
}

const subscribe = (listener: () => void) => {
  tapListeners.add(listener);
  return () => tapListeners.delete(listener);
};

export const useLastTap = (): NotificationTap | undefined => useSyncExternalStore(subscribe, () => lastTap);

export const forgetLastTap = (): void => keepTap(undefined);
