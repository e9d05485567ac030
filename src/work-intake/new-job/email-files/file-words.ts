import type { IconName } from "@/platform/icon-name";
import { isWebLink } from "@/platform/link-kinds";
import type { EmailJobFile } from "@/records/email-files";
import type { ShareService } from "@/records/incoming-artwork";
import { joined } from "@/words/joined";

const FILE_SERVICE_NAMES: Record<ShareService, string> = {
  dropbox: "Dropbox",
  google: "Google Drive",
  box: "Box",
  wetransfer: "WeTransfer",
  onedrive: "OneDrive",
};

/** The user says whether it is downloaded. */
export const isAsked = ({ download }: EmailJobFile): boolean => download === "ask";

/** The line under its name: what it is and where it came from. */
export function aboutFile(file: EmailJobFile): string {
  const { line, from } = file;
  if (isAsked(file)) return `WeTransfer tells ${from || "them"} it was downloaded`;
  return joined([originOf(file), line ? `Looks like ${line.label}` : from && `From ${from}`]);
}

function originOf({ kind, download, service, fromLink, couldNot, goes, what }: EmailJobFile): string | undefined {
  if (kind === "file" && fromLink) return `Downloaded from ${FILE_SERVICE_NAMES[fromLink] ?? fromLink}`;
  const source = service ?? fromLink;
  if (download === "auto" && source) return `From ${FILE_SERVICE_NAMES[source] ?? source}`;
  return couldNot && goes === "email" ? undefined : what;
}

/** Where it goes, or what is happening to it. */
export function placeOf({ kind, download, goes }: EmailJobFile, downloading: boolean): string {
  if (download === "ask") return "Download";
  if (download === "auto") return downloading ? "Downloading…" : "Files";
  if (goes === "production") return kind === "file" ? "Production file" : "Production link";
  return goes === "email" ? "In the email" : "Files";
}

/** Where a tap leads. Anybody may have written the e-mail, so only to a web page. */
export const pageOf = ({ kind, url }: EmailJobFile): string | undefined =>
  kind === "link" && isWebLink(url) ? url : undefined;

const ICONS: [icon: IconName, endings: string][] = [
  ["archive-outline", "zip"],
  ["grid-outline", "xls xlsx csv numbers ods"],
  ["image-outline", "png jpg jpeg gif webp tif tiff heic"],
];

export function fileIcon(name = ""): IconName {
  const ending = name.split(".").at(-1)?.toLowerCase() ?? "";
  return ICONS.find(([, endings]) => endings.split(" ").includes(ending))?.[0] ?? "document-outline";
}
