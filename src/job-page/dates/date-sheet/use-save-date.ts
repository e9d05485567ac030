import { useRef } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { didItLand, whichLanded } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { JobDate, JobDateType, SavedDate } from "@/records/job-dates";
import { fullDay } from "@/screen-kit/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { typeFor, typesOf } from "@/screen-kit/jobs/date-types";
import { isSameValue } from "@/screen-kit/same-value";
import type { RecordForm } from "@/screen-kit/use-record-form";
import type { JobDatesReply } from "@/server-calls/job-dates";
import { type JobDateParams, paramsOf } from "../open-date";
import { addition, change, type DateForm, formOf, samePeople } from "./date-form";

/**
 * Saves the sheet of one date, and gives false when the user backs out; `shown` are the job's dates as the sheet shows
 * them, unless they couldn't be read lately.
 */
export function useSaveDate({ jobId, id }: JobDateParams, sheet: RecordForm<DateForm>) {
  /** Set from the start, or once a first try has added the date. */
  const savedId = useRef(id);
  const read = () => readNow("jobDates:list", { jobId });
  const additions = useAddOnce<JobDate, { form: DateForm; type: JobDateType }>({
    read: async () => (await read()).dates,
    idOf: (date) => date.id,
    isFrom: ({ day, kind, typeKey }, { form, type }) => day === form.day && (typeKey ?? kind) === type.key,
  });

  async function update(dateId: string, type: JobDateType, known?: JobDatesReply) {
    const date = known?.dates.find((one) => one.id === dateId);
    const old = date ? formOf(paramsOf(date), date.day) : sheet.opened;
    if (!(await sheet.mayReplace(old, ["note"]))) return false;
    const form = sheet.toSave(old);
    const newType = typeFor({ kind: date?.kind ?? type.kind, typeKey: form.typeKey }, typesOf(known)) ?? type;

    const changed = (one: DateForm) => change(one, old, newType, known ?? {});
    /** What the change has left, which may have another id now. */
    const findSaved = async (): Promise<SavedDate> => {
      const saved = (await read()).dates.find((one) => {
        const isIt = one.id === dateId || known?.dates.every(({ id }) => id !== one.id);
        const its = formOf(paramsOf(one), one.day);
        return isIt && its.typeKey === form.typeKey && isSameValue(changed(its), changed(form));
      });
      // The server may write a value in its own way, so without a match it stays open.
      return saved ?? Promise.reject();
    };
    const answer = await save("jobDates:change", { jobId, id: dateId, ...changed(form) }).catch(whichLanded(findSaved));
    savedId.current = answer.id;
    if (known?.ready && !samePeople(form, old))
      await save("jobDates:setPeople", { jobId, id: answer.id, userIds: form.people }).catch(
        didItLand(async () => {
          const now = (await read()).dates.find((one) => one.id === answer.id);
          return now && samePeople(formOf(paramsOf(now), now.day), form);
        }),
      );
    return { ...answer, day: form.day };
  }

  async function add(type: JobDateType, known?: JobDatesReply) {
    const form = sheet.toSave();
    const send = () => save("jobDates:add", { jobId, ...addition(form, type, known ?? {}) });
    const added = await additions.add({ form, type }, send, known?.dates);
    const { entry } = added;
    savedId.current = (entry ?? added.answer).id;
    if (!entry) return { ...added.answer, day: form.day };
    // What has been typed since a lost try isn't on the date yet.
    return update(entry.id, type, { ...known, dates: [...(known?.dates ?? []), entry] });
  }

  return async (type: JobDateType, shown?: JobDatesReply): Promise<boolean> => {
    // Several people write the same note.
    const isReplaced = savedId.current && sheet.changed.includes("note");
    const known = (!isReplaced && shown) || (await read().catch(nothingIfRefused));
    const saved = await (savedId.current ? update(savedId.current, type, known) : add(type, known));
    if (!saved) return false;
    if (!saved.nudge) return true;
    const { message, suggest } = saved.nudge;
    const savedAs = `It's saved as ${fullDay(saved.day)}.`;
    if (await confirm(message, savedAs, "Use that", false))
      await save("jobDates:change", { jobId, id: saved.id, day: suggest }).catch(
        didItLand(async () =>
          (await read()).dates.some(({ id: savedAs, day }) => savedAs === saved.id && day === suggest),
        ),
      );
    return true;
  };
}
