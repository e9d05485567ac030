import { Linking } from "react-native";
import { mayBeOpened } from "./link-kinds";

/** Hands a link (a web page, tel:, sms:, mailto:, a map) to the phone. Never fails; tells whether an app took it. */
export async function openLink(address: string): Promise<boolean> {
  if (!mayBeOpened(address)) return false;
  return Linking.openURL(address).then(
    () => true,
    () => false,
  );
}

/** This app's own page in the phone's settings. */
export const openAppSettings = (): Promise<void> => Linking.openSettings().catch(() => {});
