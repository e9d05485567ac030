/** What the workshop does to make a line, and the steps of lines. */
export const processesCalls = {};
