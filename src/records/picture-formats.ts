const extensionOf = (name: string) => /.\.([^.]*)$/.exec(name)?.[1]?.toLowerCase();

const UNSHOWN_EXTENSIONS = ["heic", "heif", "hif", "tif", "tiff"];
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
