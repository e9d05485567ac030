import { reloadAppAsync, requireNativeModule } from "expo";

const missedIntents = requireNativeModule<{ wasClosed(): boolean }>("ZovriMissedIntents");

/** Whether the user has closed the app and opened it again, while its scripts ran on. */
export const wasClosed = (): boolean => missedIntents.wasClosed();

/** Begins with the scripts that run already. `restartApp` takes newer ones, and a development build refuses it. */
export const startAnew = (): Promise<void> => reloadAppAsync();
