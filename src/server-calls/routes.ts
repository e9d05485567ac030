/** The way of lines through the workshop, and the print queue. */
export const routesCalls = {};
