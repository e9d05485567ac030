/** What has changed in the app. */
export const whatsNewCalls = {};
