import type { notificationsCalls } from "../../../src/server-calls/notifications";
import type { Answers, Counts } from "../../engine/answers";

export const notificationsAnswers: Answers<typeof notificationsCalls> = {};

export const notificationsCounts: Counts<"unreadNotifications"> = () => ({});
