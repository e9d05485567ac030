/** The preview keeps its texts for the browser tab alone, so that two tabs can be two members of staff. */
export const AFTER_FIRST_UNLOCK = {};

export const getItemAsync = async (key: string): Promise<string | null> => window.sessionStorage.getItem(key);
export const setItemAsync = async (key: string, value: string, _options?: object): Promise<void> =>
  window.sessionStorage.setItem(key, value);
export const deleteItemAsync = async (key: string): Promise<void> => window.sessionStorage.removeItem(key);
