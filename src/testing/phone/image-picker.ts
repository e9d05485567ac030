import type { ImagePickerAsset } from "expo-image-picker";

/** What the user answers the phone's question for the camera or the photos, and what they then pick. */
export const photoPicker = { isAllowed: true, picks: [] as ImagePickerAsset[] };

const mockAnswer = async () => ({ granted: photoPicker.isAllowed });
const mockPick = async () =>
  photoPicker.picks.length > 0 ? { canceled: false, assets: photoPicker.picks } : { canceled: true, assets: null };

jest.mock("expo-image-picker", () => ({
  requestCameraPermissionsAsync: () => mockAnswer(),
  requestMediaLibraryPermissionsAsync: () => mockAnswer(),
  launchCameraAsync: () => mockPick(),
  launchImageLibraryAsync: () => mockPick(),
}));
