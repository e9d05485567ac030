import {
  type ImagePickerAsset,
  type ImagePickerOptions,
  launchCameraAsync,
  launchImageLibraryAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from "expo-image-picker";
import type { PickedFile } from "./picked-file";
import { countAsUnderWay } from "./work-under-way";

export type PhotoSource = "camera" | "library";

const OPTIONS: ImagePickerOptions = { mediaTypes: "images", quality: 0.8, exif: true };

/** Has the phone ask the user, unless the answer stands already. */
export async function mayTakePhotos(source: PhotoSource): Promise<boolean> {
  const ask = source === "camera" ? requestCameraPermissionsAsync : requestMediaLibraryPermissionsAsync;
  return (await countAsUnderWay(ask())).granted;
}

/** One photo from the camera, or any number from the library; none when the user backs out. */
export async function choosePhotos(source: PhotoSource): Promise<PickedFile[]> {
  const chosen = await countAsUnderWay(
    source === "camera"
      ? launchCameraAsync(OPTIONS)
      : launchImageLibraryAsync({ ...OPTIONS, allowsMultipleSelection: true }),
  );
  return (chosen.assets ?? []).map(toPickedFile);
}

const toPickedFile = ({ uri, fileName, fileSize, mimeType, width, height, exif }: ImagePickerAsset): PickedFile => ({
  uri,
  fileName: fileName ?? undefined,
  fileSize,
  mimeType,
  width,
  height,
  exif: exif ?? undefined,
});
