import { askForMedia, mediaAnswer } from "./media.web";

export const microphoneAllowed = async (): Promise<boolean> => (await mediaAnswer("microphone")) === "allowed";

/** Fails where there is no microphone to ask for. */
export async function askForMicrophone() {
  const devices = await navigator.mediaDevices.enumerateDevices();
  if (!devices.some(({ kind }) => kind === "audioinput")) throw new Error("This browser has no microphone.");
  return askForMedia("microphone");
}
