/** The tap on the link that has opened the app: none, since its icon has. */
export const linkTap = jest.fn<string | null, []>(() => null);

/** Whether the user has closed the app's window, and opened it again while its scripts ran on. */
export const wasClosed = jest.fn<boolean, []>(() => false);

Object.assign(globalThis.expo.modules, { ZovriMissedIntents: { linkTap, wasClosed } });
