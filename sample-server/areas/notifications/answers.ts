import type { notificationsCalls } from "../../../src/server-calls/notifications";
import type { Answers } from "../../engine/answers";

export const notifications: Answers<typeof notificationsCalls> = {};
