import { canPickDocuments, chooseDocuments } from "@/platform/document-picker";
import type { PhotoSource } from "@/platform/photo-picker";
import type { PickedFile } from "@/platform/picked-file";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { type PhotosWanted, pickPhotos } from "./pick-photos";

export type PickedFrom = PhotoSource | "files";

/** Whether this phone can pick files that aren't photos. */
export const canPickFiles = canPickDocuments;

interface Choices {
  files?: boolean;
  many?: boolean;
  /** Says which files are meant. */
  filesSay?: string;
}

/** The answers to "where from?", for the chooser. */
export function fromChoices({ files = true, many = true, filesSay }: Choices = {}): ChooserOption[] {
  const choices: (ChooserOption & { key: PickedFrom })[] = [
    { key: "camera", label: "Take a photo", subtitle: "With the camera" },
    { key: "library", label: many ? "Choose photos" : "Choose a photo", subtitle: "From your photo library" },
  ];
  if (files && canPickFiles)
    choices.push({
      key: "files",
      label: many ? "Choose files" : "Choose a file",
      subtitle: filesSay ?? "A PDF, an .ai or a ZIP, from Files or iCloud",
    });
  return choices;
}

/** Tells these answers from others in the same chooser, and from none. */
export const isFrom = (key?: string | null): key is PickedFrom =>
  key === "camera" || key === "library" || key === "files";

export interface FilesWanted extends PhotosWanted {
  /** MIME types. */
  types?: string | string[];
}

/** Has the user pick; none when they back out. Throws when the phone refuses its camera or photos. */
export const pickFrom = (source: PickedFrom, wanted?: FilesWanted): Promise<PickedFile[]> =>
  source === "files" ? pickFiles(wanted) : pickPhotos(source, wanted);

async function pickFiles({ most, types = "*/*" }: FilesWanted = {}): Promise<PickedFile[]> {
  if (!canPickFiles) return [];
  const files = await chooseDocuments(types, most !== 1);
  return files.map((file) => ({ ...file, mimeType: typeOf(file.fileName ?? "", file.mimeType) }));
}

const ANY_BYTES = "application/octet-stream";

const TYPES: Record<string, string> = {
  pdf: "application/pdf",
  ai: "application/postscript",
  eps: "application/postscript",
  ps: "application/postscript",
  svg: "image/svg+xml",
  zip: "application/zip",
  png: "image/png",
  jpg: "image/jpeg",
  jpeg: "image/jpeg",
  heic: "image/heic",
  tif: "image/tiff",
  tiff: "image/tiff",
  psd: "image/vnd.adobe.photoshop",
  doc: "application/msword",
  docx: "application/vnd.openxmlformats-officedocument.wordprocessingml.document",
  xls: "application/vnd.ms-excel",
  xlsx: "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet",
  csv: "text/csv",
  dxf: "image/vnd.dxf",
  dwg: "image/vnd.dwg",
  mp4: "video/mp4",
  mov: "video/quicktime",
};

/** The picker's own type when it says something, else by the name's ending. */
export function typeOf(name: string, mimeType?: string): string {
  if (mimeType && mimeType !== ANY_BYTES && mimeType !== "binary/octet-stream") return mimeType;
  return TYPES[name.split(".").at(-1)?.toLowerCase() ?? ""] ?? ANY_BYTES;
}
