import { useRef } from "react";
import { nothingIfRefused } from "@/app-frame/api-error";
import { didItLand } from "@/app-frame/did-it-land";
import { save } from "@/app-frame/save";
import { useAddOnce } from "@/app-frame/use-add-once";
import { readNow } from "@/app-frame/use-rpc";
import type { CalendarEvent } from "@/records/calendar-events";
import { isSameValue } from "@/screen-kit/same-value";
import type { RecordForm } from "@/screen-kit/use-record-form";
import { type EventFields, type EventValues, fieldsOf, valuesOf } from "./event-values";

/** Saves the form of an event, or of a new one. False when the user backs out. */
export function useSaveEvent(opened: CalendarEvent | undefined, form: RecordForm<EventValues>) {
  /** Set from the start, or once a try without an answer has added the event. */
  const savedId = useRef(opened?._id);
  const additions = useAddOnce<CalendarEvent, EventFields>({
    read: ({ startAt: from, endAt: to }) => readNow("calendar:listRange", { from, to, limit: 500 }),
    idOf: ({ _id }) => _id,
    isFrom: ({ native, title, startAt }, sent) => native && title === sent.title && startAt === sent.startAt,
  });

  async function update(eventId: string): Promise<boolean> {
    const event = (await readNow("calendar:get", { eventId }).catch(nothingIfRefused)) ?? opened;
    if (event && !(await form.mayReplace(valuesOf(event), ["notes"]))) return false;
    const values = form.toSave(event && valuesOf(event));
    const fields = fieldsOf(values, event);
    const isSaved = async () => {
      const saved = await readNow("calendar:get", { eventId });
      return (!!saved && holds(saved, fields)) || undefined;
    };
    await save("calendar:update", { eventId, ...fields }).catch(didItLand(isSaved));
    return true;
  }

  return async (): Promise<boolean> => {
    if (savedId.current) return update(savedId.current);
    const fields = fieldsOf(form.toSave());
    const send = () => save("calendar:create", { ...fields, rrule: fields.rrule ?? null });
    const { entry } = await additions.add(fields, send);
    if (!entry) return true;
    savedId.current = entry._id;
    return update(entry._id);
  };
}

/** Whether an event is as it was sent. Without a rule it was to repeat as before. */
const holds = (event: CalendarEvent, { rrule, ...fields }: EventFields): boolean => {
  const { rrule: _unchanged, ...saved } = fieldsOf(valuesOf(event), event);
  return isSameValue(saved, fields) && (rrule === undefined || (event.rrule ?? null) === rrule);
};
