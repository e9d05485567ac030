import { Linking } from "react-native";
import { mayBeOpened } from "./link-kinds";

/** Hands a link (a web page, tel:, sms:, mailto:, a map) to the phone. Never fails; tells whether an app took it. */
export async function openLink(address: string): Promise<boolean> {
  return mayBeOpened(address) && handOver(address);
}

/**
 * The same for a page that one certain app shows: first that app is asked for by an intent link, then the page opens like
 * any other. React Native 0.86 doesn't read intent links and refuses them, so until it does, it is the page that opens.
 * The app is named in the code: no record may start one.
 */
export async function openLinkIn(app: string, page: string): Promise<boolean> {
  const intent = [
    "scheme=https",
    `package=${app}`,
    "action=android.intent.action.VIEW",
    `S.browser_fallback_url=${encodeURIComponent(page)}`,
  ];
  return (await handOver(`${page.replace(/^https:/, "intent:")}#Intent;${intent.join(";")};end;`)) || openLink(page);
}

const handOver = (address: string): Promise<boolean> =>
  Linking.openURL(address).then(
    () => true,
    () => false,
  );

/** This app's own page in the phone's settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings().catch(() => {});
