/** Prices that some customers have for themselves. */
export const priceVariantsCalls = {};
