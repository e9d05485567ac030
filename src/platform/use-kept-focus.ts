/** A phone's screen reader finds its own way back. */
export const useKeptFocus = (_isInFront: boolean): void => {};
