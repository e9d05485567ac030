import type { IconName } from "@/platform/icon-name";
import type { MailAttachment } from "@/records/mail";

const MB = 1024 * 1024;

/** Where it is, or how large. */
export function attachmentNote({ deleted, driveFileId, size }: MailAttachment): string {
  if (deleted) return "Deleted";
  if (!driveFileId) return "Not fetched yet";
  if (!size) return "";
  return size < MB ? `${Math.max(1, Math.round(size / 1024))} KB` : `${(size / MB).toFixed(1)} MB`;
}

const ICONS: [IconName, RegExp][] = [
  ["image-outline", /^image\/|\.(jpe?g|png|gif|webp|heic)$/],
  ["document-text-outline", /pdf/],
  ["grid-outline", /sheet|excel|csv|\.xlsx?$/],
];

export function attachmentIcon({ name = "", mimeType = "" }: MailAttachment): IconName {
  const kind = `${mimeType} ${name}`.toLowerCase();
  return ICONS.find(([, tells]) => tells.test(kind))?.[0] ?? "document-outline";
}
