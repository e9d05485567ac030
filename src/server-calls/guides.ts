/** Guides to the app. */
export const guidesCalls = {};
