import * as Notifications from "expo-notifications";
import { defineTask } from "expo-task-manager";
import type { NotificationChannel, NotificationTap } from "./notification-types";
import { countAsAsked } from "./work-under-way";

const IMPORTANCE = {
  high: Notifications.AndroidImportance.HIGH,
  maximum: Notifications.AndroidImportance.MAX,
};

/** Without this the phone swallows what arrives while the app is open. */
export function showNotificationsWhileOpen(): void {
  Notifications.setNotificationHandler({
    handleNotification: async () => ({
      shouldPlaySound: true,
      shouldSetBadge: true,
      shouldShowBanner: true,
      shouldShowList: true,
    }),
  });
}

/** Makes a channel, or gives an existing one its new name. */
export async function makeChannel({ id, name, importance }: NotificationChannel): Promise<void> {
  await Notifications.setNotificationChannelAsync(id, { name, importance: IMPORTANCE[importance] });
}

export const mayNotify = async (): Promise<boolean> => (await Notifications.getPermissionsAsync()).granted;

export const askToNotify = async (): Promise<boolean> =>
  (await countAsAsked(Notifications.requestPermissionsAsync())).granted;

/** The address under which the push service reaches this phone. */
export const pushToken = async (projectId: string): Promise<string> =>
  (await Notifications.getExpoPushTokenAsync({ projectId })).data;

/** Calls `listener` for each notification that arrives while the app runs. Gives the way to stop. */
export function onNotification(listener: () => void): () => void {
  const subscription = Notifications.addNotificationReceivedListener(listener);
  return () => subscription.remove();
}

/** The phone remembers the task by this name, also over an update of the app. */
const MESSAGE_TASK = "zovri-message";

/**
 * Hands over what the server sends to the app itself, as JSON, whether the app is open, behind or closed. Its scripts
 * run on until the work is done. The phone forgets a task that isn't defined as soon as the app's code loads.
 */
export function onMessage(work: (message: string) => Promise<void>): void {
  defineTask<{ data?: { dataString?: string } }>(MESSAGE_TASK, async ({ data }) => {
    const message = data?.data?.dataString;
    if (message) await work(message);
  });
  Notifications.registerTaskAsync(MESSAGE_TASK).catch(() => {});
}

/** The last tap on one of the app's notifications, also the one that opened the app. */
export const useLastTap = () => readTap(Notifications.useLastNotificationResponse());

/** The same as the phone has it, which may not have been told yet. */
export const lastTap = () => readTap(Notifications.getLastNotificationResponse());

function readTap(tap?: Notifications.NotificationResponse | null): NotificationTap | undefined {
  if (!tap) return undefined;
  const { date, request } = tap.notification;
  // A later notice about the same thing may bear the same identifier.
  return { notificationId: `${request.identifier} ${date}`, data: request.content.data ?? {} };
}

/** The phone itself keeps the last tap, also over a restart of the app's scripts. */
export const forgetLastTap = (): void => Notifications.clearLastNotificationResponse();
