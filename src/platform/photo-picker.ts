import { Directory, File, Paths } from "expo-file-system";
import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from "expo-image-picker";
import type { Instant } from "@/records/time";
import { sizeOnPhone } from "./file-transfer";
import type { Picked, PickedFile } from "./picked-file";
import { countAsUnderWay } from "./work-under-way";

export type PhotoSource = "camera" | "library";

const OPTIONS: ImagePickerOptions = { mediaTypes: "images", exif: true };
/** How much of a photo its copy keeps, up to 1. */
const QUALITY = 0.8;

/** Has the phone ask the user, unless the answer stands already. */
export async function mayTakePhotos(source: PhotoSource): Promise<boolean> {
  const ask = source === "camera" ? requestCameraPermissionsAsync : requestMediaLibraryPermissionsAsync;
  return (await countAsUnderWay(ask())).granted;
}

/** One photo from the camera, or up to `most` from the library; none when the user backs out. */
export async function choosePhotos(source: PhotoSource, most = 0, quality = QUALITY): Promise<Picked> {
  const options = { ...OPTIONS, quality };
  const start = Date.now();
  try {
    const chosen = await countAsUnderWay(
      source === "camera"
        ? launchCameraAsync(options)
        : launchImageLibraryAsync({ ...options, allowsMultipleSelection: most !== 1, selectionLimit: most }),
    );
    return { files: (chosen.assets ?? []).map(toPickedFile) };
  } catch (problem) {
    // For one that it can't read, the picker gives none. Those before it have been copied by then.
    return { files: photosSince(start), problem };
  }
}

/** What the camera took for a run of the app that Android had ended by then. */
export const takenSince = (start: Instant): PickedFile[] => photosSince(start).slice(0, 1);

/** The photos that have come into the picker's own folder, oldest first. */
function photosSince(start: Instant): PickedFile[] {
  const folder = new Directory(Paths.cache, "ImagePicker");
  if (!folder.exists) return [];
  // Many phones only tell the second in which a file was written.
  const since = Math.floor(start / 1_000) * 1_000;
  return folder
    .list()
    .filter((entry): entry is File => entry instanceof File && entry.size > 0 && (entry.lastModified ?? 0) >= since)
    .sort((a, b) => (a.lastModified ?? 0) - (b.lastModified ?? 0))
    .map(({ uri, size, extension }) => ({
      uri,
      fileSize: size,
      mimeType: extension === ".png" ? "image/png" : "image/jpeg",
      width: 0,
      height: 0,
    }));
}

/**
 * The phone hands over a compressed copy, a JPEG unless the photo was a PNG, but tells the original's size and type.
 * An upload cut by that size would lose the end of the photo.
 */
const toPickedFile = ({ uri, fileName, mimeType, width, height, exif }: ImagePickerAsset): PickedFile => {
  const isPng = mimeType === "image/png";
  return {
    uri,
    fileName: (isPng ? fileName : fileName?.replace(OTHER_ENDINGS, ".jpg")) ?? undefined,
    fileSize: sizeOnPhone(uri),
    mimeType: isPng ? mimeType : "image/jpeg",
    width,
    height,
    exif: exif ?? undefined,
  };
};

const OTHER_ENDINGS = /\.(heic|heif|avif|webp|gif|bmp)$/i;
