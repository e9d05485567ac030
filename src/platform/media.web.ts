import type { PhoneAnswer } from "./phone-answer";

const ASKED_FOR = { microphone: { audio: true }, camera: { video: true } };

type Medium = keyof typeof ASKED_FOR;

/** What the user has said; some browsers don't tell, and "no" has them asked. */
export async function mediaAnswer(name: Medium): Promise<PhoneAnswer> {
  const { state } = await navigator.permissions
    .query({ name: name as PermissionName })
    .catch(() => ({ state: "prompt" }));
  return state === "granted" ? "allowed" : state === "denied" ? "settings" : "no";
}

/** A browser asks when a page listens or looks for the first time. */
export async function askForMedia(name: Medium): Promise<PhoneAnswer> {
  try {
    close(await navigator.mediaDevices.getUserMedia(ASKED_FOR[name]));
    return "allowed";
  } catch {
    return mediaAnswer(name);
  }
}

export function close(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
