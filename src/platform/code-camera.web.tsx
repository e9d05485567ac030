import { useEffect, useEffectEvent, useRef, useState } from "react";
import type { CodeCameraProps } from "./code-camera-props";
import { askForMedia, close, mediaAnswer } from "./media.web";
import type { PhoneAnswer } from "./phone-answer";
import { onPreviewMessage } from "./preview-messages.web";

const LOOK_EVERY = 250;

interface Detector {
  detect(picture: HTMLVideoElement): Promise<{ rawValue: string }[]>;
}

declare global {
  interface Window {
    /** Few browsers on a computer have one; those of phones do. */
    BarcodeDetector?: new (options: {
      formats: string[];
    }) => Detector;
  }
}

/** The sample business holds its sheets before any preview, so there is always something to read. */
export const canScanCodes = true;

const hasOwnEyes = Boolean(window.BarcodeDetector && navigator.mediaDevices);

export const cameraAnswer = async (): Promise<PhoneAnswer> => (hasOwnEyes ? mediaAnswer("camera") : "allowed");
export const askForCamera = async (): Promise<PhoneAnswer> => (hasOwnEyes ? askForMedia("camera") : "allowed");

/** The codes that job sheets carry, from the browser's camera and from the sample business. */
export function CodeCamera({ torch, onCode }: CodeCameraProps) {
  const read = useEffectEvent(onCode);
  useEffect(() => onPreviewMessage(({ code }) => void (code && read(code))), []);
  return hasOwnEyes ? <OwnCamera torch={torch} onCode={onCode} /> : null;
}

function OwnCamera({ torch, onCode }: CodeCameraProps) {
  const video = useRef<HTMLVideoElement>(null);
  const [lens, setLens] = useState<MediaStreamTrack>();
  const read = useEffectEvent(onCode);

  useEffect(() => {
    const opening = navigator.mediaDevices.getUserMedia({ video: { facingMode: "environment" } });
    opening.then(
      (stream) => {
        if (video.current) video.current.srcObject = stream;
        setLens(stream.getVideoTracks()[0]);
      },
      () => {},
    );
    return () => void opening.then(close, () => {});
  }, []);

  useEffect(() => {
    if (!lens || !window.BarcodeDetector) return;
    const detector = new window.BarcodeDetector({ formats: ["qr_code", "code_128", "code_39"] });
    const look = async () => {
      const codes = video.current ? await detector.detect(video.current) : [];
      for (const { rawValue } of codes) read(rawValue);
    };
    // Until the first picture is there, looking fails.
    const looking = setInterval(() => look().catch(() => {}), LOOK_EVERY);
    return () => clearInterval(looking);
  }, [lens]);

  useEffect(() => {
    // A computer's camera has no light.
    lens?.applyConstraints({ advanced: [{ torch } as MediaTrackConstraintSet] }).catch(() => {});
  }, [lens, torch]);

  return (
    <video
      ref={video}
      autoPlay
      muted
      playsInline
      style={{ position: "absolute", width: "100%", height: "100%", objectFit: "cover" }}
    />
  );
}
