/** Orders to suppliers. */
export const purchasesCalls = {};
