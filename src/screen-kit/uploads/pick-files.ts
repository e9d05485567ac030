import { canPickDocuments, chooseDocuments } from "@/platform/document-picker";
import type { PhotoSource } from "@/platform/photo-picker";
import type { Picked, PickedFile } from "@/platform/picked-file";
import type { ChooserOption } from "@/screen-kit/choosing/chooser";
import { counted } from "@/words/counted";
import { sayErrorAs } from "../dialogs";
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
export async function pickFrom(source: PickedFrom, wanted?: FilesWanted): Promise<PickedFile[]> {
  const { files, problem } = await (source === "files" ? pickFiles(wanted) : pickPhotos(source, wanted));
  if (problem) sayMissing(source, files.length, problem);
  return files;
}

/** The phone may fail at one of several, and doesn't say at which. */
function sayMissing(source: PickedFrom, came: number, problem: unknown): void {
  const what = source === "files" ? "file" : "photo";
  if (source === "camera") {
    if (!came) sayErrorAs("The camera gave no photo", problem, "Try again.");
    return;
  }
  if (came) {
    const words = "This phone can't read all of the others. Add those one at a time.";
    sayErrorAs(`Only ${counted(came, what)} came along`, problem, words);
    return;
  }
  const words = "If it lies in a cloud, check your signal. Of several, add one at a time.";
  sayErrorAs(`This phone can't read that ${what}`, problem, words);
}

async function pickFiles({ most, types = "*/*" }: FilesWanted = {}): Promise<Picked> {
  if (!canPickFiles) return { files: [] };
  const { files, problem } = await chooseDocuments(types, most !== 1);
  return { files: files.map((file) => ({ ...file, mimeType: typeOf(file.fileName ?? "", file.mimeType) })), problem };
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
