/** The viewers that files need, and the extensions that tell which. */
const VIEW_KINDS = {
  picture: "jpg jpeg jpe jfif png apng gif webp avif bmp svg heic heif hif tif tiff",
  drawing: "pdf ai eps epsf epsi ps psd psb indd cdr",
  document: "docx xlsx xlsm xls ods csv tsv",
  email: "msg eml",
  text: "txt text log md markdown json xml yml yaml",
  video: "mp4 mov m4v webm 3gp",
  audio: "mp3 m4a wav aac ogg oga flac",
};
export type ViewKind = keyof typeof VIEW_KINDS | "other";

const KIND_OF_EXTENSION = new Map(
  Object.entries(VIEW_KINDS).flatMap(([kind, extensions]) =>
    extensions.split(" ").map((extension) => [extension, kind as ViewKind]),
  ),
);

/** The first that fits counts. */
const KINDS_OF_TYPES: [types: RegExp, kind: ViewKind][] = [
  [/^application\/(pdf|illustrator|postscript|eps)$|^image\/(eps|x-eps|vnd\.adobe\.photoshop)$/, "drawing"],
  [/^image\//, "picture"],
  [/^video\//, "video"],
  [/^audio\//, "audio"],
  [/^application\/vnd\.ms-outlook$|^message\/rfc822$/, "email"],
  [/spreadsheetml|wordprocessingml|^text\/csv$/, "document"],
  [/^text\/|^application\/json$/, "text"],
];

/** The viewer that a file needs. Its name counts before its type, which mail often gets wrong. */
export function viewKind(name: string, mimeType = ""): ViewKind {
  const [, extension = ""] = /\.([a-z\d]+)$/.exec(name.toLowerCase()) ?? [];
  const [type = ""] = mimeType.toLowerCase().split(";");
  return KIND_OF_EXTENSION.get(extension) ?? KINDS_OF_TYPES.find(([types]) => types.test(type.trim()))?.[1] ?? "other";
}
