/** Customers' files that came in by e-mail and may be a line's artwork. */
export const artworkCalls = {};
