import { Share } from "react-native";
import { countAsAsked } from "./work-under-way";

/** The phone's share sheet with a text. Closing it without sharing is no failure. */
export async function shareText(message: string): Promise<void> {
  await countAsAsked(Share.share({ message }));
}
