import { useState } from "react";
import { useRole } from "@/app-frame/roles";
import { useNamedText } from "@/conversations/composer/use-named-text";
import type { TeamMember } from "@/records/team-chat";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { NAMELESS, withMentions } from "./message-text";
import { applyNameTags, findNameTags, type NameTag } from "./name-tags";

const PAUSE = 400;

export type Composer = ReturnType<typeof useComposer>;

/** What is typed to the team, whom it names, and whom it could. */
export function useComposer(place: string, members: TeamMember[]) {
  const { role } = useRole();
  const [declined, setDeclined] = useState<string[]>([]);
  /** It picks ids. */
  const typed = useNamedText<string>(place);
  const { text, picks, write } = typed;
  const isPaused = useTypingPause(text, PAUSE) === text;

  const standing = Object.entries(picks).filter(([name]) => text.includes(`@${name}`));
  if (declined.length && !text.trim()) setDeclined([]);

  const people = members.flatMap(({ _id: id, name = "", agent }) => (agent ? [] : { id, name }));
  const skip = new Set([role?.userId ?? "", ...declined, ...standing.map(([, id]) => id)]);
  // Until it is known who is typing, they would be offered themselves.
  const tags = isPaused && role ? findNameTags(text, people, skip) : [];

  return {
    ...typed,
    tags,
    mention({ _id, name: known }: TeamMember) {
      const name = known || NAMELESS;
      const next = `${text}${!text || /\s$/.test(text) ? "" : " "}@${name} `;
      write(next, next.length, { [name]: _id });
    },
    tag(tags: NameTag[]) {
      const named = tags.map(({ person }) => [person.name.trim(), person.id]);
      const next = applyNameTags(text, tags, ({ name }) => `@${name.trim()}`);
      write(next, next.length, Object.fromEntries(named));
      typed.typeOn();
    },
    decline: (tags: NameTag[]) => setDeclined([...declined, ...tags.map(({ person }) => person.id)]),
    toSend: (written: string) => withMentions(written, picks),
    /** A message has gone out. */
    reset() {
      typed.forgetPicks();
      setDeclined([]);
    },
  };
}
