import { startActivityAsync } from "expo-intent-launcher";
import { countAsAsked } from "./work-under-way";

const READ_ACCESS = 1;

/** Opens a file of ours in Android's app for its type. Ends when the user comes back; fails when no app takes it. */
export async function viewInItsApp(contentAddress: string, type?: string): Promise<void> {
  const flags = READ_ACCESS;
  await countAsAsked(startActivityAsync("android.intent.action.VIEW", { data: contentAddress, type, flags }));
}
