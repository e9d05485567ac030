/** A browser makes room for its keyboard by itself. */
export const useKeyboardTop = (): number | undefined => undefined;

export const isKeyboardUp = (): boolean => false;

/** It also puts it away with the screen that was typed on. */
export const putKeyboardAway = (): void => {};
