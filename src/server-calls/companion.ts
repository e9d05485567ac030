/** Phone calls that were listened to and written down. */
export const companionCalls = {};
