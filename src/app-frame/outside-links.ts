/** The address that the router opens for a link from outside the app. */
export const redirectSystemPath = ({ path }: { path: string; initial: boolean }): string => path;
