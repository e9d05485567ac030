/** What stays of a time of day while it is typed: "07:00:00" is "07:00", and "7.30" is "7:30". */
export const clockTyped = (typed: string): string =>
  typed
    .replaceAll(".", ":")
    .replace(/[^\d:]/g, "")
    .slice(0, 5);
