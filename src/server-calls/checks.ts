/** What the server has found out of order, for somebody to look after. */
export const checksCalls = {};
