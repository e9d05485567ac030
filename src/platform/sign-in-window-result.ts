/** How the sign-in window ended: with the address it came back to, closed by the user, or never opened. */
export type WindowResult = { type: "success"; url: string } | { type: "cancel" | "blocked" };
