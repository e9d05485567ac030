import { useEffect, useState } from "react";
import { onAppState } from "@/platform/app-state";
import { askForCamera, cameraAnswer } from "@/platform/code-camera";
import type { PhoneAnswer } from "@/platform/phone-answer";

/**
 * Whether the app may use the camera, and the way to have the phone ask; nothing until it is known. It follows what the
 * user changes in the phone's settings.
 */
export function useCameraAnswer() {
  const [answer, setAnswer] = useState<PhoneAnswer>();
  useEffect(() => {
    const look = () => void cameraAnswer().then(setAnswer);
    look();
    return onAppState((state) => state === "active" && look());
  }, []);
  return { answer, ask: () => askForCamera().then(setAnswer) };
}
