import type { DocumentPickerAsset, DocumentPickerOptions } from "expo-document-picker";

/** What the user picks among the phone's files. They stay where they are, unless the picker is asked for copies. */
export const documentPicker = { picks: [] as DocumentPickerAsset[] };

const mockPick = async ({ copyToCacheDirectory = true }: DocumentPickerOptions) => {
  if (copyToCacheDirectory)
    throw new Error("The app stands still while the phone copies, and Android offers to close it.");
  const { picks } = documentPicker;
  return { canceled: !picks.length, assets: picks.length ? picks : null };
};

jest.mock("expo-document-picker", () => ({ getDocumentAsync: (options: DocumentPickerOptions) => mockPick(options) }));
