import { reloadAppAsync, requireNativeModule } from "expo";

const missedIntents = requireNativeModule<{ wasClosed(): boolean }>("ZovriMissedIntents");

/** Whether the user has closed the app and opened it again, while its scripts ran on. */
export const wasClosed = (): boolean => missedIntents.wasClosed();

export const startAnew = (): Promise<void> => reloadAppAsync();
