/** Whose mail a user may read beside their own. */
export const mailDelegatesCalls = {};
