import * as SecureStore from "expo-secure-store";

/** Also readable while the phone is locked, once it has been unlocked after a restart. */
export const AFTER_FIRST_UNLOCK = { keychainAccessible: SecureStore.AFTER_FIRST_UNLOCK };

type Options = typeof AFTER_FIRST_UNLOCK;

/** The phone's secure store of small texts. Each of these may fail. */
export const getItemAsync = (key: string): Promise<string | null> => SecureStore.getItemAsync(key);
export const setItemAsync = (key: string, value: string, options?: Options): Promise<void> =>
  SecureStore.setItemAsync(key, value, options);
export const deleteItemAsync = (key: string): Promise<void> => SecureStore.deleteItemAsync(key);
