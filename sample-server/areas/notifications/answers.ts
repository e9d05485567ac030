import type { notificationsCalls } from "../../../src/server-calls/notifications";
import type { Answers } from "../../engine/answers";

export const notificationsAnswers: Answers<typeof notificationsCalls> = {};
