import { requireOptionalNativeModule } from "expo";
import { sizeOnPhone } from "./file-transfer";
import type { PickedFile } from "./picked-file";
import { countAsUnderWay } from "./work-under-way";

/** A build may lack the picker, and its package can't be loaded then. */
export const canPickDocuments = requireOptionalNativeModule("ExpoDocumentPicker") !== null;

/** Files of the given MIME types, copied to where the app can read them; none when the user backs out. */
export async function chooseDocuments(types: string | string[], many: boolean): Promise<PickedFile[]> {
  const { getDocumentAsync } = await import("expo-document-picker");
  const chosen = await countAsUnderWay(getDocumentAsync({ type: types, multiple: many, copyToCacheDirectory: true }));
  // Where a file comes from may not know its size; the copy does.
  return (chosen.assets ?? []).map(({ uri, name, mimeType }) => ({
    uri,
    fileName: name,
    fileSize: sizeOnPhone(uri),
    mimeType,
    width: 0,
    height: 0,
  }));
}
