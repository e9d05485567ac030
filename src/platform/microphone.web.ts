/** "settings" when the browser won't ask the user again. */
type MicrophoneAnswer = "allowed" | "no" | "settings";

const permission = async () => (await navigator.permissions.query({ name: "microphone" as PermissionName })).state;

export const microphoneAllowed = async (): Promise<boolean> => (await permission()) === "granted";

/** A browser asks when a page listens for the first time. */
export async function askForMicrophone(): Promise<MicrophoneAnswer> {
  try {
    const sound = await navigator.mediaDevices.getUserMedia({ audio: true });
    for (const track of sound.getTracks()) track.stop();
    return "allowed";
  } catch {
    return (await permission()) === "denied" ? "settings" : "no";
  }
}
