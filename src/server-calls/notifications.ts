/** What a user was told, and what they want to hear. */
export const notificationsCalls = {};
