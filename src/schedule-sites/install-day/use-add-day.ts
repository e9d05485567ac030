import { useRef } from "react";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { InstallDay } from "@/records/install-days";
import { addition, type InstallDayForm } from "./install-day-form";

/** Adds a day to a job, once: when a try without an answer has added it, the next one only changes it. */
export function useAddDay(jobId: string) {
  const { mutateAsync: addDay } = useSave("lineInstalls:addDay");
  const { mutateAsync: changeDay } = useSave("lineInstalls:changeDay");
  const addedId = useRef<string>(undefined);
  const { add } = useAddOnce<InstallDay, InstallDayForm>({
    read: async () => (await readNow("lineInstalls:forJob", { jobId })).days ?? [],
    idOf: ({ id }) => id,
    isFrom: ({ day, kind = "install" }, form) => day === form.day && kind === form.kind,
  });

  return async (form: InstallDayForm, days?: InstallDay[]): Promise<void> => {
    const day = addition(form);
    if (!addedId.current) {
      const { entry } = await add(form, () => addDay({ jobId, ...day }), days);
      if (!entry) return;
      addedId.current = entry.id;
    }
    await changeDay({ jobId, id: addedId.current, note: null, ...day });
  };
}
