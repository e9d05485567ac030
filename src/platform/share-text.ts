import { Share } from "react-native";

/** The phone's share sheet with a text. Closing it without sharing is no failure. */
export async function shareText(message: string): Promise<void> {
  await Share.share({ message });
}
