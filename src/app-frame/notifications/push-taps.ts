import { readJson, writeJson } from "@/platform/json-file";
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

/**
 * Android opens an app that it had ended with the tap that had first opened it, however many have followed. So their keys
 * are kept, the latest first.
 */
const HANDLED = "handled-notifications.json";
const MOST_KEPT = 200;

function handledKeys(): unknown[] {
  const kept = readJson(HANDLED);
  return Array.isArray(kept) ? kept : [];
}

export const isHandled = ({ key }: TappedNotification): boolean => handledKeys().includes(key);

export function markHandled({ key }: TappedNotification): void {
  forgetLastTap();
  try {
    writeJson(HANDLED, [key, ...handledKeys()].slice(0, MOST_KEPT));
  } catch {
    // On a full phone the notification may open once more.
  }
}

/** Calls `listener` for each notification that arrives while the app runs. Gives the way to stop. */
export const onPushReceived = (listener: () => void): (() => void) => onNotification(listener);
