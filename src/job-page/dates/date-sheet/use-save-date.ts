import { useRef } from "react";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { JobDate, JobDateType } from "@/records/job-dates";
import { dayAs } from "@/screen-kit/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { addition, change, type DateForm, type Support, samePeople } from "./date-form";

/** A date as the server has it. */
interface SavedDate {
  id: string;
  form: DateForm;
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
  const additions = useAddOnce<JobDate, { form: DateForm; type: JobDateType }>({
    read: async () => (await readNow("jobDates:list", { jobId })).dates,
    idOf: ({ id }) => id,
    isFrom: ({ day, kind, typeKey }, { form, type }) => day === form.day && (typeKey ?? kind) === type.key,
  });

  async function update({ id, form: old }: SavedDate, form: DateForm, type: JobDateType, support: Support) {
    const answer = await changeDate({ jobId, id, ...change(form, old, type, support) });
    if (support.ready && !samePeople(form, old)) await setPeople({ jobId, id: answer.id, userIds: form.people });
    saved.current = { id: answer.id, form };
    return answer;
  }

  async function add(form: DateForm, type: JobDateType, support: Support, dates?: JobDate[]) {
    const save = () => addDate({ jobId, ...addition(form, type, support) });
    const added = await additions.add({ form, type }, save, dates);
    saved.current = added.entry ? { id: added.entry.id, form: added.sent.form } : { id: added.answer.id, form };
    return added.entry ? update(saved.current, form, type, support) : added.answer;
  }

  return async (form: DateForm, type: JobDateType, support: Support, dates?: JobDate[]): Promise<void> => {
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
