/** Where the app starts. */
export const firstAddress = (): string => window.location.pathname;
