/** The browser of the journeys, or nothing when this machine has none. */
export function findChromium(): string | undefined;
/** What to do when there is none. */
export const NO_CHROMIUM: string;
