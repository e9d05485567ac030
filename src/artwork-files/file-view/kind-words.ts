import type { IconName } from "@/platform/icon-name";
import type { ViewKind } from "@/screen-kit/files/view-kind";
import { joined } from "@/words/joined";

export const VIEW_KIND_WORDS: Record<ViewKind, { icon: IconName; words: string }> = {
  picture: { icon: "image-outline", words: "Picture" },
  drawing: { icon: "color-palette-outline", words: "Artwork file" },
  document: { icon: "document-text-outline", words: "Document" },
  email: { icon: "mail-outline", words: "Email" },
  text: { icon: "document-text-outline", words: "Text" },
  video: { icon: "film-outline", words: "Video" },
  audio: { icon: "musical-notes-outline", words: "Sound recording" },
  other: { icon: "document-outline", words: "File" },
};

export const isPlayed = (kind: ViewKind) => kind === "video" || kind === "audio";

const extensionOf = (name: string) => (/\.([a-z\d]+)$/i.exec(name)?.[1] ?? "").toUpperCase();

/** What is said of a file that another app has to show. */
export function elsewhereWords(name: string, kind: ViewKind, hasFailed: boolean): string {
  const extension = extensionOf(name);
  if (isPlayed(kind) && !hasFailed) return joined([VIEW_KIND_WORDS[kind].words, extension]);
  const ours = hasFailed
    ? "Zovri couldn't show this one here"
    : `Zovri can't show ${extension ? `a ${extension} file` : "this kind of file"} itself`;
  return `${ours}, but your phone may have something that can.`;
}
