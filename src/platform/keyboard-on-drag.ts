/** For a list that is typed in or above: dragging it puts the keyboard away, which hides half of it. */
export const hideKeyboardOnDrag = { keyboardDismissMode: "on-drag" } as const;
