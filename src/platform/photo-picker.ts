import { format } from "date-fns/format";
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
import { countAsAsked } from "./work-under-way";

export type PhotoSource = "camera" | "library";

const OPTIONS: ImagePickerOptions = { mediaTypes: "images", exif: true };
/** The phone copies such a photo as it is. Below that it packs one after another, and no request goes out meanwhile. */
const WHOLE = 1;

/** Has the phone ask the user, unless the answer stands already. */
export async function mayTakePhotos(source: PhotoSource): Promise<boolean> {
  const ask = source === "camera" ? requestCameraPermissionsAsync : requestMediaLibraryPermissionsAsync;
  return (await countAsAsked(ask())).granted;
}

/** One photo from the camera, or up to `most` from the library; none when the user backs out. */
export async function choosePhotos(source: PhotoSource, most = 0, quality = WHOLE): Promise<Picked> {
  const options = { ...OPTIONS, quality };
  const isWhole = quality === WHOLE;
  const start = Date.now();
  try {
    const chosen = await countAsAsked(
      source === "camera"
        ? launchCameraAsync(options)
        : launchImageLibraryAsync({ ...options, allowsMultipleSelection: most !== 1, selectionLimit: most }),
    );
    return { files: (chosen.assets ?? []).map((photo) => toPickedFile(photo, isWhole)) };
  } catch (problem) {
    // For one that it can't read, the picker gives none. Those before it have been copied by then.
    return { files: withoutCutOff(filesSince(start)).map((file) => toPhoto(file, isWhole)), problem };
  }
}

/** What the camera took for a run of the app that Android had ended by then. It wrote the file as it took the photo. */
export const takenSince = (start: Instant): PickedFile[] =>
  filesSince(start)
    .filter(({ size }) => size > 0)
    .slice(0, 1)
    .map((file) => ({ ...toPhoto(file, true), taken: format(writtenAt(file), "yyyy:MM:dd HH:mm:ss") }));

/** What has come into the picker's own folder, oldest first. */
function filesSince(start: Instant): File[] {
  const folder = new Directory(Paths.cache, "ImagePicker");
  if (!folder.exists) return [];
  // Many phones only tell the second in which a file was written.
  const since = Math.floor(start / 1_000) * 1_000;
  return folder
    .list()
    .filter((entry): entry is File => entry instanceof File && writtenAt(entry) >= since)
    .sort((a, b) => writtenAt(a) - writtenAt(b));
}

const writtenAt = (file: File): Instant => file.lastModified ?? 0;

/** The one at which the picker failed is still empty, or else the latest, of which only the beginning may have come. */
function withoutCutOff(files: File[]): File[] {
  const begun = files.filter(({ size }) => size > 0);
  const latest = Math.max(...begun.map(writtenAt));
  return begun.length < files.length ? begun : begun.filter((file) => writtenAt(file) < latest);
}

const toPhoto = ({ uri, size, extension }: File, isWhole: boolean): PickedFile => ({
  uri,
  fileSize: size,
  ...typeOf(extension === ".png", isWhole),
  width: 0,
  height: 0,
});

/**
 * The phone tells the original's size and type, whatever it hands over. What isn't a PNG is a JPEG once it is packed, by the
 * phone's picker or before it goes up; an upload cut by the original's size would lose its end.
 */
const toPickedFile = (photo: ImagePickerAsset, isWhole: boolean): PickedFile => {
  const { uri, fileName, width, height, exif } = photo;
  const isPng = photo.mimeType === "image/png";
  return {
    uri,
    fileName: (isPng ? fileName : fileName?.replace(OTHER_ENDINGS, ".jpg")) ?? undefined,
    fileSize: sizeOnPhone(uri),
    ...typeOf(isPng, isWhole),
    width,
    height,
    taken: exif?.DateTimeOriginal,
    exif: exif ?? undefined,
  };
};

/** A PNG loses nothing when it is packed, and so gains nothing. */
const typeOf = (isPng: boolean, isWhole: boolean): Pick<PickedFile, "mimeType" | "isWhole"> =>
  isPng ? { mimeType: "image/png" } : { mimeType: "image/jpeg", isWhole };

const OTHER_ENDINGS = /\.(heic|heif|avif|webp|gif|bmp)$/i;
