const extensionOf = (name: string) => /.\.([^.]*)$/.exec(name)?.[1]?.toLowerCase();

const PHONE_EXTENSIONS = ["heic", "heif", "hif"];
const UNSHOWN_EXTENSIONS = [...PHONE_EXTENSIONS, "tif", "tiff"];
const SHOWN_EXTENSIONS = ["jpg", "jpeg", "png", "gif", "webp", "avif", "svg"];
const UNSHOWN_TYPES = ["image/heic", "image/heif", "image/heic-sequence", "image/heif-sequence", "image/tiff"];

/** Whether the phone can't show a picture itself, so that one made by the server has to stand in. The name counts first: mail often gets the type wrong. */
export function needsShownPicture(mimeType: string | undefined, name: string): boolean {
  const extension = extensionOf(name);
  if (extension && UNSHOWN_EXTENSIONS.includes(extension)) return true;
  if (extension && SHOWN_EXTENSIONS.includes(extension)) return false;
  const [type = ""] = (mimeType ?? "").toLowerCase().split(";");
  return UNSHOWN_TYPES.includes(type.trim());
}

export const displaysInline = (mimeType: string | undefined, name: string): boolean =>
  !needsShownPicture(mimeType, name);

/** Whether it is in the format that phones take their photos in. */
export function isPhonePhoto(mimeType: string | undefined, name: string): boolean {
  const extension = extensionOf(name);
  return extension ? PHONE_EXTENSIONS.includes(extension) : /^image\/hei[cf]/i.test(mimeType ?? "");
}

/** Where the server's own picture of a stored file lies, by the file's address; null for any other address. */
export function shownPictureUrl(address?: string | null): string | null {
  const [file] = /^.*?\/api\/drive\/[^/?#]+/.exec(address ?? "") ?? [];
  return file ? `${file}?preview` : null;
}
