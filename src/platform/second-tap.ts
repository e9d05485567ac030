// Whoever taps twice by accident (a double tap) means the first one. How long the second may come after, in milliseconds,
// hangs on what is lost with a tap that was meant.

/** After something has moved or come up: every tap on the screen is lost, so no longer than it takes to see it. */
export const TO_SEE_IT = 300;

/** After a screen was opened, which may take longer to be there: only what would open the same one again is lost. */
export const SAME_SCREEN = 400;

/** After the phone has asked something, which has to be read: nothing is lost, since the question comes up once more. */
export const UNREAD = 500;
