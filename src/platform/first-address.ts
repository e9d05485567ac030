/** Where the app starts; whatever else it was opened for comes over that. */
export const firstAddress = (): string => "/";
