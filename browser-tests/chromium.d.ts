/** The browser of the journeys, or nothing when this machine has none. */
export function findChromium(): string | undefined;
