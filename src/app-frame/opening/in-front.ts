import type { Href } from "expo-router";
import { forRouter } from "./for-router";

type Params = Record<string, unknown>;

/** The tabs, and the outermost stack that they and the other screens lie in. */
interface Tabs {
  isFocused: () => boolean;
  getState: () => { index: number; routes: readonly { name: string; params?: object }[] } | undefined;
}

let tabs: Tabs | undefined;

/** The tabs say how to tell what is in front. */
export function noteTabs(shown: Tabs): void {
  tabs = shown;
}

export const areTabsInFront = (): boolean => tabs?.isFocused() ?? false;

/** Whether the screen in front, which is no tab, shows all that an address names. */
export function isInFront(address: Href): boolean {
  const stack = tabs?.getState();
  const front = stack?.routes[stack.index];
  if (!front) return false;
  const shown: Params = { ...front.params };
  const { path, named } = partsOf(forRouter(address));
  return path === filled(`/${front.name}`, shown) && named.every(([name, text]) => text === shown[name]);
}

function partsOf(address: Href): { path: string; named: [name: string, text: unknown][] } {
  if (typeof address !== "string") {
    const { pathname, params = {} } = address;
    return { path: filled(pathname, params), named: Object.entries(params) };
  }
  const [path = "", query = ""] = address.split("?");
  const pairs = query.split("&").filter(Boolean);
  return { path, named: pairs.map((pair) => [pair.split("=")[0] ?? "", pair.slice(pair.indexOf("=") + 1)]) };
}

const filled = (pathname: string, params: Params): string =>
  pathname.replace(/\/index$/, "").replace(/\[(\w+)\]/g, (_, name) => String(params[name]));
