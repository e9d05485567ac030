import type { ChatItem, PersonItem } from "@/records/chats";
import { recordLink } from "@/records/record-links";
import type { ChatFile } from "@/records/uploads";
import { afterSending, backInFront } from "@/screen-kit/saving/sent-text";
import { joined } from "@/words/joined";

export interface NamedJob {
  id: string;
  label: string;
}

/** What stands in the composer. */
export interface Draft {
  text: string;
  files: ChatFile[];
  jobs: NamedJob[];
}

export const NOTHING_TYPED: Draft = { text: "", files: [], jobs: [] };

export const isBlank = ({ text, files, jobs }: Draft): boolean => !text.trim() && !files.length && !jobs.length;

/** The typed words, with the named jobs behind them. */
export const bodyOf = ({ text, jobs }: Draft): string =>
  joined([text.trim(), ...jobs.map((job) => recordLink({ kind: "project", ...job }))], " ");

/** What a message shows before the server has it: its words, or else its files. */
export function previewOf(draft: Draft): string {
  const { files } = draft;
  return bodyOf(draft) || (files.length === 1 && files[0]?.name) || `${files.length} files`;
}

export const withFile =
  (file: ChatFile) =>
  (now: Draft): Draft => ({ ...now, files: [...now.files, file] });

export const withJob =
  (job: NamedJob) =>
  (now: Draft): Draft =>
    now.jobs.some(({ id }) => id === job.id) ? now : { ...now, jobs: [...now.jobs, job] };

/** What is left once `sent` has gone out: what was typed and added meanwhile. */
export const without =
  (sent: Draft) =>
  ({ text, files, jobs }: Draft): Draft => ({
    text: afterSending(sent.text)(text),
    files: files.filter(({ fileId }) => !sent.files.some((file) => file.fileId === fileId)),
    jobs: jobs.filter(({ id }) => !sent.jobs.some((job) => job.id === id)),
  });

/** What didn't go out stands before what was typed and added since. */
export const givenBack =
  (unsent: Draft) =>
  (since: Draft): Draft => {
    const left = without(unsent)({ ...since, text: "" });
    return {
      text: backInFront(unsent.text)(since.text),
      files: [...unsent.files, ...left.files],
      jobs: [...unsent.jobs, ...left.jobs],
    };
  };

/** A message on its way. */
export interface Outgoing {
  draft: Draft;
  /** The entries of the chat from before it. */
  before: string[];
}

/** Whether the chat has the message, also when no answer told so. */
export const hasArrived = (items: ChatItem[], { draft, before }: Outgoing): boolean =>
  items.some((item) => item.kind === "person" && item.mine && !before.includes(item.id) && isSame(item, draft));

const isSame = ({ body, files = [] }: PersonItem, draft: Draft) =>
  body.trim() === bodyOf(draft) &&
  files.length === draft.files.length &&
  draft.files.every(({ fileId }) => files.some((file) => file.fileId === fileId));
