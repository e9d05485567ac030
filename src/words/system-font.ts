/** The typeface of the app's own text, for pages and dialogs that are written in CSS: the app's and the server's. */
export const SYSTEM_FONT = `-apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif`;
