export const todosCalls = {};
