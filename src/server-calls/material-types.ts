/** The business's materials, with what its suppliers sell of them. */
export const materialTypesCalls = {};
