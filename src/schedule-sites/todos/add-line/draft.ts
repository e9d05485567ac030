import type { Day } from "@/records/time";
import type { ArgsOf } from "@/server-calls/all-calls";
import { joined } from "@/words/joined";
import type { NameSuggestion } from "../suggestions/suggest";
import { accept } from "../suggestions/suggest";
import type { TodoJob } from "../use-todo-pickers";

/** A to-do that hasn't been added yet. */
export interface Draft {
  text: string;
  /** Nobody means the signed-in user. */
  people: string[];
  dueDay: Day | "";
  job?: TodoJob;
  /** Somebody who was just named, and may be the one to do it. */
  offer?: { userId: string; name: string };
}

export const EMPTY_DRAFT: Draft = { text: "", people: [], dueDay: "" };

export const peopleOf = ({ people }: Draft, me?: string): string[] => (people.length || !me ? people : [me]);

export const isForMeAlone = (draft: Draft, me?: string): boolean => {
  const [first, ...others] = peopleOf(draft, me);
  return first === me && others.length === 0;
};

export const toSend = (draft: Draft, me?: string, job = draft.job): ArgsOf<"todos:add"> => ({
  text: draft.text.trim(),
  people: peopleOf(draft, me),
  channel: "phone",
  ...(draft.dueDay && { dueDay: draft.dueDay }),
  ...(job && { jobId: job.id }),
});

/** Takes a suggestion into the text, and what follows from it. */
export function withSuggestion(draft: Draft, suggestion: NameSuggestion, me?: string, isJobFixed = false): Draft {
  const { kind, id, insert, label, hint } = suggestion.name;
  const { text } = accept(draft.text, suggestion);
  if (kind === "job" && !isJobFixed && !draft.job)
    return { ...draft, text, job: { id, name: joined([hint?.split(" · ")[0], label], " ") } };
  if (kind === "staff" && id !== me && !draft.people.includes(id))
    return { ...draft, text, offer: { userId: id, name: insert } };
  return { ...draft, text };
}

/** Gives it to whoever was offered: in the user's own place, or beside the others. */
export const givenTo = (draft: Draft, userId: string, me?: string): Draft => ({
  ...draft,
  people: isForMeAlone(draft, me) ? [userId] : [...peopleOf(draft, me), userId],
  offer: undefined,
});

/** What is left once a draft has been added: whatever was typed or picked meanwhile. */
export const leftAfter = (now: Draft, added: Draft): Draft => ({
  text: now.text === added.text ? "" : now.text,
  people: now.people === added.people ? [] : now.people,
  dueDay: now.dueDay === added.dueDay ? "" : now.dueDay,
  job: now.job === added.job ? undefined : now.job,
  offer: now.offer === added.offer ? undefined : now.offer,
});
