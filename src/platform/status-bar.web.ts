/** A browser has none to colour. */
export const StatusBar = (_props: { style: "auto" | "light" }) => null;
