import type { NotificationSettings } from "../../../src/records/notifications";
import { type Row, table } from "../../engine/table";
import { type StoredNotification, sampleNotifications } from "./sample";

export const told = table<StoredNotification>("told", sampleNotifications, (notification, { _id }) =>
  notification.staffId === _id ? notification : undefined,
);

/** What each member of staff has chosen, by their id. */
export const hearing = table<Row & Partial<NotificationSettings>>("hearing", () => []);
