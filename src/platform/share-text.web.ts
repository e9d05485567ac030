import { showAlert } from "./alert";

/** The browser's share sheet where it has one; else the text is copied, and where that isn't allowed, shown. */
export async function shareText(message: string): Promise<void> {
  if (await offer(message)) return;
  const title = (await copy(message)) ? "Copied, ready to paste" : "Copy this text to share it";
  // What is asked next would lie over it.
  await new Promise<void>((goOn) => showAlert(title, message, [{ text: "OK", onPress: goOn }]));
}

const offer = async (message: string) => {
  try {
    await navigator.share({ text: message });
    return true;
  } catch (error) {
    return error instanceof DOMException && error.name === "AbortError";
  }
};

const copy = async (message: string) => {
  try {
    await navigator.clipboard.writeText(message);
    return true;
  } catch {
    return false;
  }
};
