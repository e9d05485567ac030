/** Whether a long list stays where it is by itself, to the point, when rows come in above. */
export const KEEPS_PLACE = true;
