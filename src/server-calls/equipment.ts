/** The workshop's machines. */
export const equipmentCalls = {};
