import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import type { CalendarEvent } from "@/records/calendar-events";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import { type EventValues, fieldsOf, valuesOf } from "./event-values";
import { spanOf } from "./event-when";

/** Saves the form of an event, or of a new one. */
export function useSaveEvent(event: CalendarEvent | undefined, form: RecordForm<EventValues>) {
  return useSaveRecord(form, {
    id: event?._id,
    async read(values) {
      if (event) {
        const now = await readNow("calendar:get", { eventId: event._id });
        return now ? [now] : [];
      }
      const { startAt: from, endAt: to } = spanOf(values);
      return readNow("calendar:listRange", { from, to, limit: 500 });
    },
    valuesOf,
    toSend: fieldsOf,
    save: (fields, eventId) =>
      eventId
        ? save("calendar:update", { eventId, ...fields })
        : save("calendar:create", { ...fields, rrule: fields.rrule ?? null }),
    sharedTexts: ["notes"],
    isFrom: ({ native, title, startAt }, sent) =>
      native && title === sent.title.trim() && startAt === spanOf(sent).startAt,
  });
}
