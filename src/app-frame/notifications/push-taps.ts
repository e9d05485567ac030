import { isTapHandled, markTapHandled } from "@/app-frame/opening/handled-taps";
import type { NotificationTap } from "@/platform/notification-types";
import { forgetLastTap, onNotification, useLastTap } from "@/platform/notifications";
import type { PushData } from "@/records/web-app-link";

/** A notification that the user has tapped. */
export interface TappedNotification {
  /** The notification's own id: a tap is handled once. */
  key: string;
  /** The link that it opens; without one it leads to the list of notifications. */
  href?: string;
  /** The server's kind of notice. */
  kind?: string;
  urgent: boolean;
}

const textIn = (value: unknown) => (typeof value === "string" ? value : undefined);

const readTap = ({ notificationId, data }: NotificationTap): TappedNotification => {
  const { href, kind, urgent }: { [Member in keyof PushData]?: unknown } = data;
  return {
    key: notificationId,
    href: textIn(href),
    kind: textIn(kind),
    urgent: urgent === true,
  };
};

/** The last tapped notification; a new value after each tap. */
export function useLastTappedHref(): TappedNotification | undefined {
  const tap = useLastTap();
  return tap && readTap(tap);
}

export const isHandled = ({ key }: TappedNotification): boolean => isTapHandled(key);

export function markHandled({ key }: TappedNotification): void {
  forgetLastTap();
  markTapHandled(key);
}

/** Calls `listener` for each notification that arrives while the app runs. Gives the way to stop. */
export const onPushReceived = (listener: () => void): (() => void) => onNotification(listener);
