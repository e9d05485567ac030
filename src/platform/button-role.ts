/** For what is a button: it may hold further buttons, and keeps the focus while it is busy. */
export const buttonRole = { accessibilityRole: "button" } as const;
