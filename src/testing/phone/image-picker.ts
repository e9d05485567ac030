import type { ImagePickerAsset } from "expo-image-picker";

/**
 * What the user answers the phone's question for the camera or the photos, and what they then pick. The phone may end the
 * app meanwhile, and hands that to its next run.
 */
export const photoPicker = { isAllowed: true, endsApp: false, picks: [] as ImagePickerAsset[] };

const mockAnswer = async () => ({ granted: photoPicker.isAllowed });
const picked = () =>
  photoPicker.picks.length > 0 ? { canceled: false, assets: photoPicker.picks } : { canceled: true, assets: null };
const mockPick = async () => (photoPicker.endsApp ? new Promise(() => {}) : picked());
const mockLatePick = async () => (photoPicker.endsApp ? picked() : null);

jest.mock("expo-image-picker", () => ({
  requestCameraPermissionsAsync: () => mockAnswer(),
  requestMediaLibraryPermissionsAsync: () => mockAnswer(),
  getPendingResultAsync: () => mockLatePick(),
  launchCameraAsync: () => mockPick(),
  launchImageLibraryAsync: () => mockPick(),
}));
