/** One kind of notification that the user can silence or tune by itself in the phone's settings. */
export interface NotificationChannel {
  id: string;
  name: string;
  importance: "high" | "maximum";
}

/** A tap on one of the app's notifications. */
export interface NotificationTap {
  notificationId: string;
  /** What the notification carries for the app. */
  data: Record<string, unknown>;
}
