/** Where in a room photos were taken. */
export const photoPlacesCalls = {};
