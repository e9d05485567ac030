/** Small programs of the business's own. */
export const scriptsCalls = {};
