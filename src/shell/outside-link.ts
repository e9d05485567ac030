import { redirectSystemPath as addressOf } from "@/app-frame/opening/outside-links";
import { comeInFront } from "@/platform/over-the-app";

/** The address that the router opens for a link from outside: at once, or when nothing lies over the app any more. */
export function redirectSystemPath(link: Parameters<typeof addressOf>[0]): string | Promise<string> {
  const address = addressOf(link);
  return link.initial ? address : new Promise((open) => comeInFront(() => open(address)));
}
