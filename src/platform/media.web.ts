import type { PhoneAnswer } from "./phone-answer";

const ASKED_FOR = { microphone: { audio: true }, camera: { video: true } };

type Medium = keyof typeof ASKED_FOR;

const ANSWERS: Record<PermissionState, PhoneAnswer> = { granted: "allowed", denied: "settings", prompt: "no" };

/** What the user has said, or what it is taken for in browsers that don't tell. */
export async function mediaAnswer(name: Medium, untold: PhoneAnswer = "no"): Promise<PhoneAnswer> {
  const permission = await navigator.permissions.query({ name: name as PermissionName }).catch(() => undefined);
  return permission ? ANSWERS[permission.state] : untold;
}

/** A browser asks when a page listens or looks for the first time. One that doesn't tell refuses by itself from then on. */
export async function askForMedia(name: Medium): Promise<PhoneAnswer> {
  try {
    close(await navigator.mediaDevices.getUserMedia(ASKED_FOR[name]));
    return "allowed";
  } catch {
    return mediaAnswer(name, "settings");
  }
}

export function close(stream: MediaStream): void {
  for (const track of stream.getTracks()) track.stop();
}
