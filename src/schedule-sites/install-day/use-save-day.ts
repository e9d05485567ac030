import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { InstallDay } from "@/records/install-days";
import { dayTitle } from "@/screen-kit/days/day-words";
import { confirm } from "@/screen-kit/dialogs";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import { formOf, type InstallDayForm, toSend } from "./install-day-form";
import { moveOthersQuestion } from "./install-day-words";
import type { InstallDayParams } from "./open-install-day";

/** Saves the sheet of one install day, or of a new one; `shown` are the job's days as the sheet shows them. */
export function useSaveDay(params: InstallDayParams, sheet: RecordForm<InstallDayForm>, shown?: InstallDay[]) {
  const { jobId, id, day: openedOn } = params;
  const read = async () => (await readNow("lineInstalls:forJob", { jobId })).days ?? [];

  /** Whether the job's other days are to move along with this one. */
  async function mayMoveOthers(to: InstallDayForm["day"], day?: InstallDay): Promise<boolean> {
    // Where the day itself couldn't be read just now, the others can't be either.
    const days = shown ?? (day ? await read() : []);
    const others = days.filter((one) => one.id !== id).map((one) => dayTitle(one, days.length));
    const question = moveOthersQuestion(day?.day ?? openedOn, to, others);
    return question !== undefined && confirm(...question, false);
  }

  return useSaveRecord(sheet, {
    id,
    shown,
    read,
    valuesOf: (day) => formOf(day, day.day),
    toSend: (form, day) => toSend(form, (day ?? sheet.opened).note),
    async save({ note, ...when }, dayId, day) {
      if (!dayId) return save("lineInstalls:addDay", { jobId, ...when, note: note ?? undefined });
      // A day that is only just being added takes no others along.
      const moveOthers = !!id && (await mayMoveOthers(when.day, day));
      return save("lineInstalls:changeDay", { jobId, id: dayId, ...when, note, moveOthers: moveOthers || undefined });
    },
    sharedTexts: ["note"],
    isFrom: ({ day, kind = "install" }, form) => day === form.day && kind === form.kind,
  });
}
