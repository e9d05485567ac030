import { keepPreviousData } from "@tanstack/react-query";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useNamedText } from "@/conversations/composer/use-named-text";
import type { MentionItem } from "@/records/mentions";
import { linkLabel, recordLink } from "@/records/record-links";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { pillInput } from "@/screen-kit/people/name-pills";
import { typedMention } from "./typed-mention";

const PAUSE = 150;

export type Mentions = ReturnType<typeof useMentions>;

/** What is typed to the assistant. An "@" offers records to name; those that are picked go out as links. */
export function useMentions() {
  const typed = useNamedText<MentionItem>("to the assistant");
  const { text, picks, caret, write, typeOn } = typed;
  const query = typedMention(text, caret);
  const sought = useTypingPause(query?.text ?? "", PAUSE);
  const search = { text: sought, allKinds: true };
  const { data, isFetching } = useRpc("comments:mentionSearch", query ? search : null, {
    placeholderData: keepPreviousData,
  });
  const recent = sought.trim().length < 2;

  function pick(item: MentionItem) {
    if (!query) return;
    const { start } = query;
    const label = linkLabel(item.label);
    const named = `${text.slice(0, start)}@${label} ${text.slice(start + 1 + query.text.length)}`;
    typeOn();
    write(named, start + label.length + 2, { [label]: item });
  }

  return {
    ...typed,
    /** The suggestions, while a name is being typed. */
    offered: query && { list: (recent ? data?.suggested : data?.results) ?? [], recent, loading: isFetching },
    pick,
    /** The text with its picked names as links. */
    linked: (written: string) =>
      pillInput(written, Object.keys(picks))
        .map(({ text: piece, isMarked }) => {
          const item = isMarked && picks[piece.slice(1)];
          return item ? recordLink(item) : piece;
        })
        .join(""),
  };
}
