import { choosePhotos, mayTakePhotos, type PhotoSource } from "@/platform/photo-picker";
import type { Picked } from "@/platform/picked-file";
import { CAMERA_SAID_NO, PHOTOS_SAID_NO } from "../phone-permissions";

export interface PhotosWanted {
  /** How many at the most; any number without it. */
  most?: number;
  /** How much of each photo its copy keeps, up to 1; left out, it comes whole, and is packed when it goes up. */
  quality?: number;
}

/** Photos from the camera or the library; none when the user backs out. Throws when the phone refuses. */
export async function pickPhotos(source: PhotoSource, { most, quality }: PhotosWanted = {}): Promise<Picked> {
  if (!(await mayTakePhotos(source))) throw source === "camera" ? CAMERA_SAID_NO() : PHOTOS_SAID_NO();
  return choosePhotos(source, most, quality);
}
