import {
  getPendingResultAsync,
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from "expo-image-picker";
import { sizeOnPhone } from "./file-transfer";
import type { PickedFile } from "./picked-file";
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
export async function choosePhotos(source: PhotoSource, most = 0, quality = QUALITY): Promise<PickedFile[]> {
  const options = { ...OPTIONS, quality };
  const chosen = await countAsUnderWay(
    source === "camera"
      ? launchCameraAsync(options)
      : launchImageLibraryAsync({ ...options, allowsMultipleSelection: most !== 1, selectionLimit: most }),
  );
  return (chosen.assets ?? []).map(toPickedFile);
}

/** What was chosen after Android had ended the app to make room for the camera or the library. */
export async function chosenForEndedRun(): Promise<PickedFile[]> {
  const chosen = await getPendingResultAsync();
  return chosen && "assets" in chosen ? (chosen.assets ?? []).map(toPickedFile) : [];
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
