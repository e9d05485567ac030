/** Hints that a user is shown once. */
export const onceHintsCalls = {};
