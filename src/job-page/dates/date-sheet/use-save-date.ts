import { useRef } from "react";
import { gotNoAnswer, unlessRefused } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { JobDate, JobDateType } from "@/records/job-dates";
import { dayAs } from "@/screen-kit/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { addition, change, type DateForm, type Support, samePeople } from "./date-form";

/** A date as the server has it. */
export interface SavedDate {
  id: string;
  form: DateForm;
}

/** An addition that may have arrived, with the dates that the job had before. */
interface LostAddition {
  form: DateForm;
  type: JobDateType;
  before: string[];
}

/**
 * Saves the sheet of one date. After a failure half-way the next try goes on from what the server has, so that a date
 * isn't added twice.
 */
export function useSaveDate(jobId: string, opened: SavedDate | undefined) {
  const { mutateAsync: addDate } = useSave("jobDates:add");
  const { mutateAsync: changeDate } = useSave("jobDates:change");
  const { mutateAsync: setPeople } = useSave("jobDates:setPeople");
  const saved = useRef(opened);
  const lost = useRef<LostAddition>(undefined);

  async function add(form: DateForm, type: JobDateType, support: Support, dates?: JobDate[]) {
    const before = (dates ?? (await readDates(jobId).catch(unlessRefused)))?.map(({ id }) => id);
    const answer = await addDate({ jobId, ...addition(form, type, support) }).catch((error) => {
      if (before && gotNoAnswer(error)) lost.current = { form, type, before };
      throw error;
    });
    saved.current = { id: answer.id, form };
    return answer;
  }

  async function update({ id, form: old }: SavedDate, form: DateForm, type: JobDateType, support: Support) {
    const answer = await changeDate({ jobId, id, ...change(form, old, type, support) });
    if (support.ready && !samePeople(form, old)) await setPeople({ jobId, id: answer.id, userIds: form.people });
    saved.current = { id: answer.id, form };
    return answer;
  }

  return async (form: DateForm, type: JobDateType, support: Support, dates?: JobDate[]): Promise<void> => {
    if (lost.current) saved.current = await findAdded(jobId, lost.current);
    lost.current = undefined;
    const { id, nudge } = saved.current
      ? await update(saved.current, form, type, support)
      : await add(form, type, support, dates);
    if (!nudge) return;
    const takesAdvice = await confirm(
      nudge.message,
      `It's saved as ${dayAs(form.day, "EEE d MMM yyyy")}.`,
      "Use that",
      false,
    );
    if (takesAdvice) await changeDate({ jobId, id, day: nudge.suggest });
  };
}

const readDates = async (jobId: string): Promise<JobDate[]> => (await readNow("jobDates:list", { jobId })).dates;

/** Looks on the job for a date whose addition got no answer. */
async function findAdded(jobId: string, { form, type, before }: LostAddition): Promise<SavedDate | undefined> {
  const dates = await readDates(jobId);
  const added = dates.find(
    ({ id, day, kind, typeKey }) => !before.includes(id) && day === form.day && (typeKey ?? kind) === type.key,
  );
  return added && { id: added.id, form };
}
