import { readNow } from "@/app-frame/reading/use-rpc";
import { useJobCode } from "@/app-frame/roles";
import type { JobCard } from "@/records/jobs";
import { type ChooserOption, useChooser } from "@/screen-kit/choosing/chooser";
import { joined } from "@/words/joined";

/** A job to pick: its `key` is its id. */
export interface JobOption extends ChooserOption {
  code?: string;
  name: string;
}

const NO_JOB: JobOption = { key: "none", label: "No job", name: "" };
export const isNoJob = ({ key }: JobOption): boolean => key === NO_JOB.key;

interface JobQuestion {
  title: string;
  /** The id of the job in force. */
  current?: string;
  /** Offers "No job" first, also when the jobs can't be read. */
  orNone?: boolean;
  /** Between a job's code and its name. */
  between?: string;
  /** Leaves jobs out, adds one or puts them in another order. */
  arrange?: (jobs: JobOption[]) => JobOption[];
  read?: () => Promise<JobCard[]>;
}

const asTheyAre = (jobs: JobOption[]) => jobs;

/** Asks for one of the open jobs: null when the user backs out. */
export function usePickJob() {
  const choose = useChooser();
  const codeOf = useJobCode();

  return async (question: JobQuestion): Promise<JobOption | null> => {
    const { title, current, orNone, between = " ", arrange = asTheyAre } = question;
    const { read = () => readNow("entities:jobCards") } = question;
    const none = orNone ? [{ ...NO_JOB, current: !current }] : [];
    let jobs: JobOption[] = [];
    const options = async () => {
      const cards = await read();
      jobs = arrange(
        cards.map((card) => ({
          key: card._id,
          code: codeOf(card),
          name: card.name,
          label: joined([codeOf(card), card.name], between),
          subtitle: card.customer?.name,
          keywords: card.number === undefined ? [] : [String(card.number)],
          current: card._id === current,
        })),
      );
      return jobs;
    };
    const key = await choose({
      title,
      search: true,
      placeholder: "Job number, name or customer",
      empty: "No open jobs.",
      options: none,
      reading: { words: "Loading the jobs…", options },
    });
    return [...none, ...jobs].find((job) => job.key === key) ?? null;
  };
}
