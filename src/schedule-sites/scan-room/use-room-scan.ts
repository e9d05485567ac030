import { useEffect, useRef, useState } from "react";
import { openInstead } from "@/app-frame/opening/open-screen";
import { haptic } from "@/platform/haptics";
import type { PhotoReport, ScanCameraHandle, ScanProgress, ScanResult } from "@/platform/room-scanner-types";
import type { ScanPlace } from "@/records/venue-scans";
import { confirm, sayErrorAs } from "@/screen-kit/dialogs";
import { useEndsWithScreen } from "@/screen-kit/page/use-ends-with-screen";
import { useInFront } from "@/screen-kit/page/use-in-front";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { useAction } from "@/screen-kit/use-action";
import { folderOf, forgetKept, keepFinished, keepPhoto, newLocalScan, readKept } from "../kept-scans/kept-scans";
import { send } from "../kept-scans/send-scans";

export type Step = "ready" | "scanning" | "saving";

const sayNotStarted = (error: unknown) => sayErrorAs("The scan didn't start", error, "Try again in a moment.");

/** One scan of a room, from the start sheet to its page. Left before the end, nothing of it stays. */
export function useRoomScan(place: ScanPlace) {
  const camera = useRef<ScanCameraHandle>(null);
  const [step, setStep] = useState<Step>("ready");
  const [localId, setLocalId] = useState("");
  const [progress, setProgress] = useState<ScanProgress>();
  const [problem, setProblem] = useState<string>();
  const { savedPhoto, showSaved } = useSavedPhoto();
  useForgetUnfinished(localId);

  const { run: start, busy: starting } = useAction(async () => {
    const scanner = camera.current;
    if (!scanner) throw new Error("This phone has no room scanner.");
    const scan = newLocalScan(place);
    setLocalId(scan.localId);
    await scanner.start(folderOf(scan.localId)).catch((error) => {
      forgetKept(scan.localId);
      throw error;
    });
    setStep("scanning");
    haptic("success");
  }, sayNotStarted);

  const { run: pauseOrCarryOn } = useAction(async () => {
    if (!progress) return;
    haptic("selection");
    await (progress.paused ? camera.current?.resume() : camera.current?.pause());
  });
  const { run: takePhoto } = useAction(() => camera.current?.takePhoto(null));

  const { run: finish } = useAction(async () => {
    setStep("saving");
    await camera.current?.finish().catch((error) => {
      setStep("scanning");
      throw error;
    });
  });

  async function mayThrowAway(): Promise<boolean> {
    // It is kept, and only waits to be shown.
    if (readKept(localId)?.finished) return true;
    const message = "The video, the 3D and the photos from this scan aren't kept.";
    if (!(await confirm("Throw this scan away?", message, "Throw away"))) return false;
    // Nothing of the scan is wanted, also where the scanner can't stop it.
    await camera.current?.cancel().catch(() => {});
    return true;
  }
  useEndsWithScreen(step !== "ready", mayThrowAway);

  const leave = useLeaveScreen();
  const inFront = useInFront();
  const { run: close } = useAction(async () => {
    if (step !== "scanning" || (await mayThrowAway())) leave();
  });

  async function showPage(): Promise<void> {
    await inFront();
    openInstead("/scans/[id]", { id: localId });
  }

  const events = {
    onProgress: setProgress,
    onProblem: ({ message }: { message: string }) => setProblem(message),
    onPhoto(photo: PhotoReport) {
      const kept = readKept(localId);
      if (kept) showSaved({ id: photo.id, count: keepPhoto(kept, photo).photos.length });
    },
    onFinished(result: ScanResult) {
      const kept = readKept(localId);
      if (!kept) return;
      keepFinished(kept, result);
      send(localId);
      haptic("success");
      void showPage();
    },
  };
  return {
    camera,
    events,
    step,
    localId,
    progress,
    problem,
    savedPhoto,
    starting,
    start,
    pauseOrCarryOn,
    takePhoto,
    finish,
    close,
  };
}

/** Goes with the screen, by whatever way that is left. */
function useForgetUnfinished(localId: string): void {
  useEffect(
    () => () => {
      if (readKept(localId)?.finished === false) forgetKept(localId);
    },
    [localId],
  );
}

const SHOWN_FOR = 4_000;

/** The photo that was saved last, for long enough to name it. */
function useSavedPhoto() {
  const [savedPhoto, showSaved] = useState<{ id: string; count: number }>();
  useEffect(() => {
    const timer = savedPhoto && setTimeout(showSaved, SHOWN_FOR, undefined);
    return () => clearTimeout(timer);
  }, [savedPhoto]);
  return { savedPhoto, showSaved };
}
