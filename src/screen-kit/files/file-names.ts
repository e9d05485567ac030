/** In bytes. File systems end at 255, and other apps add to the names of what they keep. */
const LONGEST_NAME = 200;

const bytesOf = (text: string) => new TextEncoder().encode(text).length;

/** A name that any file system takes and that leads to no other folder. */
export function safeName(name: string): string {
  const clean = name
    .replace(/[/\\:]/g, "-")
    .replace(/[\p{Cc}\p{Cs}]/gu, "")
    .trim();
  return /^\.{0,2}$/.test(clean) ? "attachment" : shortened(clean);
}

/** Cuts between two characters, before the extension. */
function shortened(name: string): string {
  const [extension = ""] = /\.[^.]{1,16}$/.exec(name) ?? [];
  let room = LONGEST_NAME - bytesOf(extension);
  let kept = "";
  for (const character of name.slice(0, name.length - extension.length)) {
    room -= bytesOf(character);
    if (room < 0) break;
    kept += character;
  }
  return kept + extension;
}

/** The name of some pages of a file, which the server hands out as a PDF: "Quote 12 (pages 1, 3).pdf". */
export function pagesName(name: string, pages: readonly number[] = []): string {
  if (pages.length === 0) return name;
  return `${name.replace(/\.pdf$/i, "")} (page${pages.length > 1 ? "s" : ""} ${pages.join(", ")}).pdf`;
}

/** What a page of this file is called. */
export const pageWord = (name: string): "Artboard" | "Page" => (/\.ai$/i.test(name) ? "Artboard" : "Page");
