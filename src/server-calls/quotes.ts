export const quotesCalls = {};
