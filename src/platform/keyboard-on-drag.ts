/** For a list under a search: dragging it puts the keyboard away, which hides half of what was found. */
export const hideKeyboardOnDrag = { keyboardDismissMode: "on-drag" } as const;
