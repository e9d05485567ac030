import { arrived, useRpc } from "@/app-frame/reading/use-rpc";
import { useTeam } from "@/app-frame/use-team";
import { pickDay } from "@/platform/date-dialog";
import { type Day, dayOf } from "@/records/time";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { isNoJob, usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { joined } from "@/words/joined";
import { dueOptions, NO_DATE, OTHER_DAY, peopleOptions } from "./picks";

export interface TodoJob {
  id: string;
  name: string;
}

/** Asks whom to put on a to-do or take off it. */
function usePickPerson() {
  const choose = useChooser();
  const { everyone } = useTeam();
  return (current: readonly string[]): Promise<string | null> =>
    choose({
      title: "Who's it for? Tap to add or take off",
      placeholder: "Name",
      options: [],
      reading: {
        words: "Loading the team…",
        options: async () => peopleOptions(await everyone(), current),
      },
    });
}

/** Asks when a to-do is due: a day, "" for no date, or null when the user backs out. */
function usePickDue() {
  const choose = useChooser();
  return async (current?: Day | ""): Promise<Day | "" | null> => {
    const now = Date.now();
    const options = dueOptions(current, now);
    const key = await choose({ title: "When's it due?", options });
    if (key === NO_DATE) return "";
    if (key === OTHER_DAY) return pickDay(current || dayOf(new Date(now)));
    return options.find((option) => option.key === key)?.day ?? null;
  };
}

/** Asks which job something is for, if any. The jobs are read unless `asks` is off. */
export function useChooseJob(title: string, asks = true) {
  const pickJob = usePickJob();
  const cards = useRpc("entities:jobCards", asks ? {} : null);
  return (current?: string) => pickJob({ title, current, orNone: true, between: " · ", read: () => arrived(cards) });
}

/** The same for a to-do, which names a job by its code, too. */
function usePickTodoJob(asks: boolean) {
  const chooseJob = useChooseJob("Which job is it about?", asks);
  return async (current?: string): Promise<TodoJob | "none" | null> => {
    const job = await chooseJob(current);
    if (!job) return null;
    return isNoJob(job) ? "none" : { id: job.key, name: joined([job.code, job.name], " ") };
  };
}

/** Asks about a to-do: who it is for, when it is due and, unless that is settled, which job it is about. */
export const useTodoPickers = (asksJob = true) => ({
  who: usePickPerson(),
  when: usePickDue(),
  job: usePickTodoJob(asksJob),
});
