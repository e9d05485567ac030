import { askForFiles } from "./browser-files.web";
import type { PickedFile } from "./picked-file";

export type PhotoSource = "camera" | "library";

/** The browser asks by itself where it has to. */
export const mayTakePhotos = async (_source: PhotoSource): Promise<boolean> => true;

/** A computer's browser has no camera to open and offers its files instead. */
export const choosePhotos = (source: PhotoSource): Promise<PickedFile[]> =>
  askForFiles({ accept: "image/*", multiple: source === "library", capture: source === "camera" });
