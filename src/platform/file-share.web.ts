import type { FetchedFile } from "./download-types";

/** The browser saves the file among its downloads. */
export async function openShareSheet(
  { name, address }: FetchedFile,
  _title: string,
  _mimeType?: string,
): Promise<void> {
  const link = document.createElement("a");
  link.href = address;
  link.download = name;
  link.click();
}
