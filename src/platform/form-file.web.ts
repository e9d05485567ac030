import { blobAt } from "./picked-blobs.web";
import type { FormFile } from "./picked-file";

/** Puts a picked file into a form. */
export const addFile = (form: FormData, field: string, { uri, fileName, mimeType }: FormFile): void =>
  form.append(field, new Blob([blobAt(uri)], { type: mimeType }), fileName);
