import { useRef } from "react";
import { gotNoAnswer, unlessRefused } from "@/app-frame/api-error";
import { readNow } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { InstallDay } from "@/records/install-days";
import { addition, type InstallDayForm } from "./install-day-form";

/** An addition that may have arrived, with the days that the job had before. */
interface LostAddition {
  form: InstallDayForm;
  before: string[];
}

/** Adds a day to a job. After a try without an answer the next one looks for the day, so that it isn't added twice. */
export function useAddDay(jobId: string) {
  const { mutateAsync: addDay } = useSave("lineInstalls:addDay");
  const { mutateAsync: changeDay } = useSave("lineInstalls:changeDay");
  const lost = useRef<LostAddition>(undefined);

  return async (form: InstallDayForm, days?: InstallDay[]): Promise<void> => {
    const added = lost.current && (await findAdded(jobId, lost.current));
    const day = addition(form);
    if (added) {
      await changeDay({ jobId, id: added.id, note: null, ...day });
      return;
    }
    const before = (days ?? (await readDays(jobId).catch(unlessRefused)))?.map(({ id }) => id);
    await addDay({ jobId, ...day }).catch((error) => {
      if (before && gotNoAnswer(error)) lost.current = { form, before };
      throw error;
    });
  };
}

const readDays = async (jobId: string): Promise<InstallDay[]> =>
  (await readNow("lineInstalls:forJob", { jobId })).days ?? [];

async function findAdded(jobId: string, { form, before }: LostAddition): Promise<InstallDay | undefined> {
  const days = await readDays(jobId);
  return days.find(({ id, day, kind = "install" }) => !before.includes(id) && day === form.day && kind === form.kind);
}
