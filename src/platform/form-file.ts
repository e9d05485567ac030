import { File } from "expo-file-system";
import type { FormFile } from "./picked-file";

/** Puts a picked file into a form. */
export function addFile(form: FormData, field: string, { uri, fileName, mimeType }: FormFile): void {
  const content = { name: fileName, type: mimeType, bytes: () => new File(uri).bytes() };
  // The phone has no blobs for its files; its `fetch` takes this instead, and reads the file when the form goes out.
  form.append(field, content as unknown as Blob);
}
