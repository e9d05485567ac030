import type { useJobCode } from "@/app-frame/roles";
import { readNow } from "@/app-frame/use-rpc";
import type { PinnedRecord } from "@/records/chats";
import type { JobCard } from "@/records/jobs";
import { joined } from "@/records/joined";
import type { ChooserOption, useChooser } from "@/screen-kit/chooser";
import type { NamedJob } from "./draft";

export interface JobPicker {
  choose: ReturnType<typeof useChooser>;
  code: ReturnType<typeof useJobCode>;
}

/** Has the user pick an open job; the one that the chat is about stands first. */
export async function pickJobNamed(
  { choose, code }: JobPicker,
  title: string,
  chatJob?: PinnedRecord,
): Promise<NamedJob | undefined> {
  let options: ChooserOption[] = [];
  const read = async () => {
    options = jobOptions(await readNow("entities:jobCards"), code, chatJob);
    return options;
  };
  const picked = await choose({
    title,
    options: [],
    reading: { words: "Loading the jobs…", options: read },
    search: true,
    placeholder: "Job number, name or customer",
    empty: "No open jobs.",
  });
  const job = options.find(({ key }) => key === picked);
  return job && { id: job.key, label: job.label };
}

/** Without a job that the chat is about. */
export const pickJob = async (picker: JobPicker, title: string): Promise<string | undefined> =>
  (await pickJobNamed(picker, title))?.id;

function jobOptions(cards: JobCard[], code: JobPicker["code"], chatJob?: PinnedRecord): ChooserOption[] {
  const options = cards.map(
    (card): ChooserOption => ({
      key: card._id,
      label: joined([code(card), card.name], " "),
      subtitle: card.customer?.name,
    }),
  );
  if (!chatJob) return options;
  const own = options.find(({ key }) => key === chatJob.id) ?? { key: chatJob.id, label: chatJob.name };
  return [{ ...own, subtitle: "This chat's job", current: true }, ...options.filter((option) => option !== own)];
}
