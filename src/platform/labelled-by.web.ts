/** In a browser a field always says its own name, which may tell more than the label. */
export const labelledBy = (_labelId: string) => ({});
