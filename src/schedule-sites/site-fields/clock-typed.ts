/** What stays of a time of day while it is typed: "07:00:00" is "07:00". */
export const clockTyped = (typed: string): string => typed.replace(/[^\d:]/g, "").slice(0, 5);
