/** In a browser the switch would slip out of its track. */
export const switchReach = undefined;
