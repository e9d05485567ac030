/** Common materials, for a business that has set up none of its own. */
export const materialsCalls = {};
