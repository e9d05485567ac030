import type { Ref } from "react";
import type { StyleProp, ViewStyle } from "react-native";

/** What a web page in the app shows. */
export type PageSource =
  | { address: string }
  /** HTML that we hand it. Relative addresses count from `base`; scripts run only when it says so. */
  | { html: string; base?: string; scripts?: boolean };

export interface WebPageHandle {
  /** Sends the page a text, as a "message" of its document. What else may have come up in its place doesn't get it. */
  post(message: string): void;
}

export interface WebPageProps {
  page: PageSource;
  /** The page has sent a text. */
  onMessage?: (message: string) => void;
  /** The page wants to lead elsewhere. It stays where it is; what becomes of the address is for the caller to decide. */
  onLink?: (address: string) => void;
  onLoad?: () => void;
  /** The page didn't load, or the phone has ended it. Without this, one that was ended is opened anew. */
  onFail?: () => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<WebPageHandle>;
}

const parse = (address: string) => (URL.canParse(address) ? new URL(address) : undefined);

/** Who a page is to the browser; pages without an address of their own are all "null". */
export const originOf = (address = "about:blank"): string => parse(address)?.origin ?? "null";

export const pageOrigin = (page: PageSource): string => originOf("address" in page ? page.address : page.base);

/** A place within a page is no other page. */
const withoutPlace = (address?: URL) => address?.href.replace(/#.*/, "");

/** Whether the page may go to an address by itself: on from the one it was opened at, or to its own HTML. */
export function belongsTo(page: PageSource, address: string): boolean {
  const target = parse(address);
  if (!target) return false;
  if ("html" in page) return address === "about:blank" || withoutPlace(target) === withoutPlace(parse(page.base ?? ""));
  const own = parse(page.address);
  return target.origin === own?.origin && target.pathname.startsWith(own.pathname);
}
