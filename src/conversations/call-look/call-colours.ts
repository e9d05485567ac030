/** Every button that calls. */
export const CALL_GREEN = "#30B651";
/** Ends a call, and marks an answer with consequences. */
export const END_RED = "#EB4D3D";
/** For buttons that stand back on the dark ground of a call. */
export const SEE_THROUGH = "#FFFFFF29";

/** Behind every screen of a call, whatever the phone's theme. */
export const CALL_GROUND = "#101114";
