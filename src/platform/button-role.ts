/** For a box that is a button and may hold further buttons. */
export const buttonRole = { accessibilityRole: "button" } as const;
