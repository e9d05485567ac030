import * as Updates from "expo-updates";

/** Whether this build takes new screens and logic over the air; a development build doesn't. */
export const takesUpdates = Updates.isEnabled;

/** Looks for an update and fetches it. Tells whether there is now a new one to restart into. */
export async function fetchUpdate(): Promise<boolean> {
  const found = await Updates.checkForUpdateAsync();
  return found.isAvailable && (await Updates.fetchUpdateAsync()).isNew;
}

export const restartApp = (): Promise<void> => Updates.reloadAsync();
