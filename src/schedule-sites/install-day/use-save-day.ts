import { useRef } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { InstallDay } from "@/records/install-days";
import { dayTitle } from "@/screen-kit/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { isSameValue } from "@/screen-kit/same-value";
import type { RecordForm } from "@/screen-kit/use-record-form";
import { addition, change, formOf, type InstallDayForm } from "./install-day-form";
import { moveOthersQuestion } from "./install-day-words";
import type { InstallDayParams } from "./open-install-day";

/**
 * Saves the sheet of one install day, and gives false when the user backs out; `shown` are the job's days as the sheet
 * shows them, unless they couldn't be read lately.
 */
export function useSaveDay({ jobId, id, day: openedOn }: InstallDayParams, sheet: RecordForm<InstallDayForm>) {
  /** Set from the start, or once a try without an answer has added the day. */
  const savedId = useRef(id);
  const read = async () => (await readNow("lineInstalls:forJob", { jobId })).days ?? [];
  const additions = useAddOnce<InstallDay, InstallDayForm>({
    read,
    idOf: (day) => day.id,
    isFrom: ({ day, kind = "install" }, form) => day === form.day && kind === form.kind,
  });

  async function update(dayId: string, days: InstallDay[]): Promise<boolean> {
    const day = days.find((one) => one.id === dayId);
    const old = day ? formOf(day, day.day) : sheet.opened;
    if (!(await sheet.mayReplace(old, ["note"]))) return false;
    const form = sheet.toSave(old);

    // A day that is only just being added takes no others along.
    const others = id ? days.filter((one) => one !== day).map((one) => dayTitle(one, days.length)) : [];
    const question = moveOthersQuestion(day?.day ?? openedOn, form.day, others);
    const moveOthers = question !== undefined && (await confirm(...question, false));
    const changes = { ...change(form, old.note), ...(moveOthers && { moveOthers }) };
    const isSaved = async () => {
      const saved = (await read()).find((one) => one.id === dayId);
      return (saved && isSameValue(change(formOf(saved, saved.day)), change(form))) || undefined;
    };
    await save("lineInstalls:changeDay", { jobId, id: dayId, ...changes }).catch(didItLand(isSaved));
    return true;
  }

  return async (shown?: InstallDay[]): Promise<boolean> => {
    if (savedId.current) {
      // Several people write the same note.
      const days = (!sheet.changed.includes("note") && shown) || (await read().catch(nothingIfRefused));
      return update(savedId.current, days ?? shown ?? []);
    }
    const form = sheet.toSave();
    const send = () => save("lineInstalls:addDay", { jobId, ...addition(form) });
    const { entry } = await additions.add(form, send, shown);
    if (!entry) return true;
    savedId.current = entry.id;
    return update(entry.id, [entry]);
  };
}
