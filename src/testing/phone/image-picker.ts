import type { ImagePickerAsset } from "expo-image-picker";
import { phoneFiles } from "./file-system";
import { phoneRefusal } from "./phone-refusal";

/**
 * What the user answers the phone's question for the camera or the photos, and what they then pick: all of it from the
 * library, the first from the camera. The phone may end the app meanwhile.
 */
export const photoPicker = {
  isAllowed: true,
  endsApp: false,
  /** While the camera is open. */
  isOpen: Promise.resolve(),
  picks: [] as ImagePickerAsset[],
  /** The name of one that can't be read, for which the phone gives none of them. */
  unreadable: undefined as string | undefined,
  /** What has come of that one before its cloud fell silent. */
  beginning: "",
};

const FOLDER = "file:///cache/ImagePicker";

const mockAnswer = async () => ({ granted: photoPicker.isAllowed });
const picked = (assets: ImagePickerAsset[]) => ({ canceled: !assets.length, assets: assets.length ? assets : null });
const never = new Promise<never>(() => {});

/** The camera writes into the picker's folder. Where the app ends meanwhile, the photo stays there, and nobody tells of it. */
async function mockPhotograph() {
  const photo = photoPicker.picks.slice(0, 1);
  await photoPicker.isOpen;
  if (!photoPicker.endsApp) return picked(photo);
  // An app that has been ended doesn't see what the camera does after that.
  for (const { uri } of photo) phoneFiles.set(`${FOLDER}/${phoneFiles.size}.jpeg`, phoneFiles.get(uri) ?? "");
  return never;
}

/** The picker copies one photo after another into its folder, up to one that can't be read. */
async function mockChoose() {
  const { picks, unreadable, endsApp } = photoPicker;
  if (endsApp) return never;
  const end = picks.findIndex(({ fileName }) => fileName && fileName === unreadable);
  if (end < 0) return picked(picks);
  for (const { uri, fileName } of picks.slice(0, end))
    phoneFiles.set(`${FOLDER}/${fileName}.jpeg`, phoneFiles.get(uri) ?? "");
  if (photoPicker.beginning) jest.setSystemTime(Date.now() + 10_000);
  phoneFiles.set(`${FOLDER}/${unreadable}.jpeg`, photoPicker.beginning);
  throw phoneRefusal(
    "ExponentImagePicker.launchImageLibraryAsync",
    "Uri lacks 'file' scheme: content://media/picker/0/1",
    "ERR_UNEXPECTED",
  );
}

jest.mock("expo-image-picker", () => ({
  requestCameraPermissionsAsync: () => mockAnswer(),
  requestMediaLibraryPermissionsAsync: () => mockAnswer(),
  launchCameraAsync: () => mockPhotograph(),
  launchImageLibraryAsync: () => mockChoose(),
}));
