import type { IconName } from "@/platform/icon-name";
import type { FiledFile } from "@/records/entities";
import type { MailedFile, StoredFile } from "@/records/files";
import type { Instant } from "@/records/time";
import { day } from "@/screen-kit/words";
import { joined } from "@/words/joined";

/** One file of a job, wherever it is kept. */
export interface FileRow {
  id: string;
  name: string;
  at?: Instant;
  /** Left out for a file from a mailbox or a shared drive, which the server has to be asked for. */
  own?: StoredFile;
}

const NO_NAME = "A file without a name";

/** The job's own files and those filed on it, newest first. */
export const fileRows = (own: readonly StoredFile[], filed: readonly FiledFile[]): FileRow[] =>
  [
    ...own.map((file): FileRow => ({ id: file._id, name: file.name || NO_NAME, at: file.createdAt, own: file })),
    ...filed.map(({ _id, name, _creationTime }): FileRow => ({ id: _id, name: name || NO_NAME, at: _creationTime })),
  ].sort((a, b) => (b.at ?? 0) - (a.at ?? 0));

interface FileKind {
  words: string;
  icon: IconName;
}

interface KindRule extends FileKind {
  extensions: string;
  types?: RegExp;
}

/** The first that fits counts. */
const KINDS: KindRule[] = [
  { words: "Picture", icon: "image-outline", extensions: "jpg jpeg png gif webp heic", types: /^image\// },
  { words: "PDF", icon: "document-text-outline", extensions: "pdf", types: /^application\/pdf$/ },
  { words: "Word document", icon: "document-text-outline", extensions: "doc docx rtf odt pages", types: /word/ },
  { words: "Spreadsheet", icon: "grid-outline", extensions: "xls xlsx csv numbers ods", types: /sheet/ },
  { words: "Drawing", icon: "construct-outline", extensions: "dwg dxf skp step stp" },
  { words: "Artwork file", icon: "color-palette-outline", extensions: "ai eps svg psd indd" },
  { words: "Video", icon: "film-outline", extensions: "mp4 mov m4v", types: /^video\// },
];

/** What a file is, from its type and the end of its name. */
export function fileKind(name: string, mimeType = ""): FileKind {
  const extension = name.includes(".") ? name.slice(name.lastIndexOf(".") + 1).toLowerCase() : "";
  const rule = KINDS.find(
    ({ extensions, types }) => extensions.split(" ").includes(extension) || types?.test(mimeType),
  );
  return rule ?? { words: extension.toUpperCase() || "File", icon: "document-outline" };
}

/** "PDF · Mon 3 Mar" */
export function fileFacts({ name, at, own }: FileRow, now: Instant): string {
  const what = own?.role === "proposal" ? "Client's proposal" : fileKind(name, own?.mimeType).words;
  return joined([what, at !== undefined && day(at, now)]);
}

/** The page of a document that only its drive's own web app can show. Any other kind of link could do anything. */
export const ownPageOf = ({ mimeType = "", webUrl = "" }: MailedFile): string | undefined =>
  mimeType.startsWith("application/vnd.google-apps") && /^https?:\/\//i.test(webUrl) ? webUrl : undefined;
