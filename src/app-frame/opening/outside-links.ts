import type { Href } from "expo-router";
import { comeInFront } from "@/platform/over-the-app";
import { isInFront } from "./in-front";
import { goTo, openAddress } from "./open-screen";
import { isOpenedAgain, openOverHome } from "./opened-from-outside";

type Address = Href & string;

/** The screens that a link from outside (a deep link) may open, each with the flags it may carry. */
const OUTSIDE_LINKS: ReadonlyMap<string, string[]> = new Map([
  ["call-zovri", []],
  ["assistant", ["focus"]],
  ["progress", []],
  ["installs", ["nearest"]],
  ["requests", []],
  ["feed", []],
  ["approvals", []],
]);

/** Words that stand where a job's id would, since they are screens themselves. */
export const JOB_SCREENS: ReadonlySet<string> = new Set([
  "change-lines",
  "comms",
  "copy-lines",
  "fill-in",
  "history",
  "line",
  "line-product",
  "lines-product",
  "make-product",
  "new",
  "product",
  "save-to-product",
  "suggestions",
]);

/** Screens that open at once, also when their link has started the app. */
const AT_ONCE = /^(|oauth|jobs\/line|guides(\/[\w-]+)?)$/;

interface OutsideLink {
  path: string;
  /** It has started the app. */
  initial: boolean;
}

/**
 * What the router asks for each link from outside: the address to start on. By itself it would open a later one in place
 * of whatever is half typed, so that goes the way of the app's own links, once nothing lies over the app any more.
 */
export function redirectSystemPath(link: OutsideLink): string | null {
  const address = addressOfLink(link);
  if (link.initial) return address;
  // Another line has the same path, and would take over what is typed on the one in front.
  const open = address.startsWith("/jobs/line") ? openAddress : goTo;
  openFromOutside(address, open);
  return null;
}

/** Opens what a link or a notification names, unless the screen in front shows it: something may be half typed there. */
export function openFromOutside(address: Href, open = openAddress): void {
  comeInFront(() => {
    if (!isInFront(address)) open(address);
  });
}

/**
 * The address that a link from outside the app leads to. A link that has started the app waits until
 * the user is signed in and Home is drawn; whatever isn't known here opens Home, and so does a link that the phone has
 * opened the app with before.
 */
export function addressOfLink({ path, initial }: OutsideLink): Address {
  const route = routeOf(path);
  if (route === null || (initial && isOpenedAgain())) return "/";
  const query = /\?([^#]*)/.exec(path)?.[1] ?? "";
  // Not the link itself: the router takes its "app" for a screen, and decodes its query once too often.
  if (AT_ONCE.test(route)) return withQuery(route, query);
  const target = targetOf(route, query);
  if (!target) return "/";
  if (!initial) return target;
  openOverHome(target);
  return "/";
}

/** `zovri://app/feed`, `zovri://feed` and `/feed` all name the route `feed`. */
function routeOf(path: string): string | null {
  try {
    const { protocol, host, pathname } = new URL(path, "zovri://app/");
    const isShort = protocol === "zovri:" && host !== "" && host !== "app";
    return (isShort ? host + pathname : pathname).replace(/^\/+|\/+$/g, "");
  } catch {
    return null;
  }
}

function targetOf(route: string, query: string): Address | null {
  const flags = OUTSIDE_LINKS.get(route);
  if (flags) {
    const given = query.split("&");
    const kept = flags.map((flag) => `${flag}=1`).filter((pair) => given.includes(pair));
    return withQuery(route, kept.join("&"));
  }
  if (/^(requests|inbox)\/[\w-]+$/.test(route)) return withQuery(route, "");
  const jobId = /^jobs\/([\w-]+)$/.exec(route)?.[1];
  return jobId && !JOB_SCREENS.has(jobId) ? withQuery(route, query) : null;
}

const withQuery = (route: string, query: string) => `/${route}${query && `?${query}`}` as Address;
