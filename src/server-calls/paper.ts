/** How job sheets, packing lists and the business's own papers look. */
export const paperCalls = {};
