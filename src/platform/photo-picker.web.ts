import { askForFiles } from "./browser-files.web";
import type { Picked, PickedFile } from "./picked-file";

export type PhotoSource = "camera" | "library";

/** The browser asks by itself where it has to. */
export const mayTakePhotos = async (_source: PhotoSource): Promise<boolean> => true;

/** A computer's browser has no camera to open and offers its files instead. */
export async function choosePhotos(source: PhotoSource, most = 0, _quality?: number): Promise<Picked> {
  const multiple = source === "library" && most !== 1;
  const photos = await askForFiles({ accept: "image/*", multiple, capture: source === "camera" });
  return { files: most ? photos.slice(0, most) : photos };
}

/** The page stays open under the browser's own question. */
export const takenSince = (_start: number): PickedFile[] => [];
