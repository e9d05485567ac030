import { ZOVRI_URL } from "./config";

/**
 * The full address of a path on the business's server. Whatever goes there may carry the sign-in token,
 * so a path that would lead anywhere else is refused.
 */
export function serverUrl(path: string): string {
  const address = ZOVRI_URL + path;
  if (!/^\/(?![/\\])/.test(path) || !isOurs(address)) throw new Error("That address isn't on Zovri's server.");
  return address;
}

/** Whether an address belongs to the business's server. Beginnings prove nothing: "https://zovri.example.evil". */
export function isOurs(address: string): boolean {
  try {
    const [url, ours] = [new URL(address), new URL(ZOVRI_URL)];
    // A picture in the browser's memory, "blob:https://…", has the origin of the page that it was picked on.
    return url.origin === ours.origin && url.protocol === ours.protocol;
  } catch {
    return false;
  }
}

type FileSize = "preview" | "thumb" | "full";

const SIZE_QUERY: Record<FileSize, string> = { preview: "?thumb=preview", thumb: "?thumb", full: "" };

/** The address of a stored file or of a smaller picture of it. */
export const fileUrl = (fileId: string, size: FileSize = "preview") =>
  serverUrl(`/api/drive/${encodeURIComponent(fileId)}${SIZE_QUERY[size]}`);
