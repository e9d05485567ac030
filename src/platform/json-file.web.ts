/** The preview keeps its files for the browser tab alone, as it does the sign-in. */
const keyOf = (name: string) => `file:${name}`;

export function readJson(name: string): unknown {
  try {
    return JSON.parse(window.sessionStorage.getItem(keyOf(name)) ?? "null") ?? undefined;
  } catch {
    return undefined;
  }
}

export const writeJson = (name: string, value: unknown): void =>
  window.sessionStorage.setItem(keyOf(name), JSON.stringify(value));

export const deleteJson = (name: string): void => window.sessionStorage.removeItem(keyOf(name));
