/** The tap on the link that has opened the app: none, since its icon has. */
export const linkTap = jest.fn<string | null, []>(() => null);

Object.assign(globalThis.expo.modules, { ZovriMissedIntents: { linkTap } });
