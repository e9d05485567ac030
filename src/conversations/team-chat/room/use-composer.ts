import { useState } from "react";
import { useRole } from "@/app-frame/roles";
import { useNamedText } from "@/conversations/composer/use-named-text";
import type { TeamMember } from "@/records/team-chat";
import { useTypingPause } from "@/screen-kit/use-typing-pause";
import { NAMELESS, withMentions } from "./message-text";
import { applyNameTags, findNameTags, type NameTag } from "./name-tags";

const PAUSE = 400;

export type Composer = ReturnType<typeof useComposer>;

/** What is typed to the team, whom it names, and whom it could. */
export function useComposer(members: TeamMember[]) {
  const { role } = useRole();
  /** Ids by the name that was picked. */
  const [picks, setPicks] = useState<Record<string, string>>({});
  const [declined, setDeclined] = useState<string[]>([]);
  const [isSent, setIsSent] = useState(false);
  const typed = useNamedText(Object.keys(picks));
  const { text, write } = typed;
  const isPaused = useTypingPause(text, PAUSE) === text;

  const standing = Object.entries(picks).filter(([name]) => text.includes(`@${name}`));
  if (isSent) {
    setIsSent(false);
    setPicks(Object.fromEntries(standing));
    setDeclined([]);
  }
  if (declined.length && !text.trim()) setDeclined([]);

  const people = members.flatMap(({ _id: id, name = "", agent }) => (agent ? [] : { id, name }));
  const skip = new Set([role?.userId ?? "", ...declined, ...standing.map(([, id]) => id)]);
  // Until it is known who is typing, they would be offered themselves.
  const tags = isPaused && role ? findNameTags(text, people, skip) : [];

  return {
    ...typed,
    tags,
    picks,
    /** Names that were picked in a message which comes back. */
    restore: (earlier: Record<string, string>) => setPicks((now) => ({ ...earlier, ...now })),
    mention({ _id, name: known }: TeamMember) {
      const name = known || NAMELESS;
      setPicks({ ...picks, [name]: _id });
      const next = `${text}${!text || /\s$/.test(text) ? "" : " "}@${name} `;
      write(next, next.length);
    },
    tag(tags: NameTag[]) {
      const named = tags.map(({ person }) => [person.name.trim(), person.id]);
      setPicks({ ...picks, ...Object.fromEntries(named) });
      const next = applyNameTags(text, tags, ({ name }) => `@${name.trim()}`);
      write(next, next.length);
    },
    decline: (tags: NameTag[]) => setDeclined([...declined, ...tags.map(({ person }) => person.id)]),
    toSend: (written: string) => withMentions(written, picks),
    /** A message has gone out: only those picks count on that stand in what was typed meanwhile. */
    reset: () => setIsSent(true),
  };
}
