import { openScreen } from "@/app-frame/opening/open-screen";
import type { FileRef } from "./file-source";
import { viewKind } from "./view-kind";

/** What the file screen is opened with; all of it may be missing. */
export type FileParams = {
  /** A stored file, or else the path of one that isn't. */
  id?: string;
  path?: string;
  /** With its extension. Without it, the server is asked. */
  name?: string;
  /** Its MIME type. */
  type?: string;
  /** The only pages to show, joined by ",". */
  pages?: string;
  /** The page to begin at. */
  page?: string;
  /** Where the file came from: "email", "product". */
  from?: string;
  /** "1" for a file that the user has added to the job. */
  own?: string;
};

interface OpenOptions {
  pages?: readonly number[];
  /** Where the file came from: "email", "product". */
  from?: string;
  own?: boolean;
}

/** Shows a stored file over the current screen. */
export function openFile(file: FileRef & { id: string }, { pages = [], from, own }: OpenOptions = {}): void {
  const { id, name, mimeType } = file;
  if (viewKind(name, mimeType) === "email") {
    openScreen("/email-file", { id, name });
    return;
  }
  showFile({
    id,
    name,
    ...(mimeType && { type: mimeType }),
    ...(pages.length > 0 && { pages: [...new Set(pages)].sort((a, b) => a - b).join(",") }),
    ...(from && { from }),
    ...(own && { own: "1" }),
  });
}

/** The same for a file of a chat, which has an address of its own. */
export const openChatFile = ({ path, name, mimeType }: FileRef & { path: string }): void =>
  showFile({ path, name, ...(mimeType && { type: mimeType }) });

const showFile = (params: FileParams) => openScreen("/file", params);
