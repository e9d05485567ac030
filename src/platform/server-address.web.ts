/** The browser preview is handed out by the server it talks to. */
export const serverAddress = window.location.origin;
