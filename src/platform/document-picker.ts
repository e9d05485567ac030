import { requireOptionalNativeModule } from "expo";
import { File, Paths } from "expo-file-system";
import { copyAsync } from "expo-file-system/legacy";
import { sizeOnPhone } from "./file-transfer";
import type { Picked } from "./picked-file";
import { randomId } from "./random-id";
import { countAsAsked } from "./work-under-way";

/** A build may lack the picker, and its package can't be loaded then. */
export const canPickDocuments = requireOptionalNativeModule("ExpoDocumentPicker") !== null;

const picker = () => require("expo-document-picker") as typeof import("expo-document-picker");

/** Files of the given MIME types, copied to where the app can read them; none when the user backs out. */
export const chooseDocuments = (types: string | string[], many: boolean): Promise<Picked> =>
  countAsAsked(choose(types, many));

async function choose(type: string | string[], multiple: boolean): Promise<Picked> {
  try {
    // The picker's own copying would stop the whole app for as long as it takes.
    const { assets } = await picker().getDocumentAsync({ type, multiple, copyToCacheDirectory: false });
    const copies = await Promise.allSettled(
      (assets ?? []).map(async ({ uri: address, name, mimeType }) => {
        const uri = await copyHere(address);
        // Where a file comes from may not know its size; the copy does.
        return { uri, fileName: name, fileSize: sizeOnPhone(uri), mimeType, width: 0, height: 0 };
      }),
    );
    return {
      files: copies.flatMap((copy) => (copy.status === "fulfilled" ? copy.value : [])),
      problem: copies.find((copy) => copy.status === "rejected")?.reason,
    };
  } catch (problem) {
    return { files: [], problem };
  }
}

async function copyHere(address: string): Promise<string> {
  const copy = new File(Paths.cache, `zovri-picked-${randomId()}`);
  await new File(address).copy(copy);
  if (!copy.size) {
    // Some apps pass on the bytes of a file without knowing how many, and that copies none. This way is for such alone:
    // the phone's other work waits behind it.
    await copyAsync({ from: address, to: copy.uri });
  }
  return copy.uri;
}
