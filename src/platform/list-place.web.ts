/** A browser's list goes by the heights that it guesses for the new rows. */
export const KEEPS_PLACE = false;
