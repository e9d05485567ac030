/*
 * Saves the sheet of a job date and, if the server's answer brings a nudge, asks whether to move
 * the date to the suggested day. The returned save runs saveDate, whose save callback adds the
 * date, sets only its people, or changes the date and then its people. The id in state ties these
 * steps together: it is set as soon as a write has given one, so that the next try works on that
 * date and doesn't add another.
 */
import { useState } from "react";
import { refreshReads } from "@/app-frame/reading/query-cache";
import { readNow, upToDate } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { rpc } from "@/app-frame/server/server-client";
import type { JobDate } from "@/records/job-dates";
import { fullDay } from "@/screen-kit/days/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { typesOf } from "@/screen-kit/jobs/date-types";
import { isSameValue } from "@/screen-kit/saving/same-value";
import { sayFirst } from "@/screen-kit/saving/say-first";
import type { RecordForm } from "@/screen-kit/saving/use-record-form";
import { useSaveRecord } from "@/screen-kit/saving/use-save-record";
import type { JobDatesReply } from "@/server-calls/job-dates";
import { type JobDateParams, paramsOf } from "../open-date";
import { addition, change, type DateForm, formOf, pickedType, type Support, samePeople } from "./date-form";

type DatesRead = { data?: JobDatesReply; error: unknown };

/**
 * Turns a date from the server into form values, so that it can be compared with what is in the
 * sheet.
 */
const valuesOf = (date: JobDate): DateForm => formOf(paramsOf(date), date.day);

/**
 * Saves the sheet of one date, or of a new one, and then offers the better day that the server may know.
 * @param dates The job's dates, as the sheet reads them.
 */
export function useSaveDate(params: JobDateParams, sheet: RecordForm<DateForm>, dates: DatesRead) {
  const { jobId } = params;
  // Empty until the dates are read. Then ready is unset, too, and the people of an existing date
  // don't count as changed.
  const support: Support = dates.data ?? {};
  /** A new date that is saved is changed from then on, should the better day fail. */
  const [id, setId] = useState(params.id);
  const read = async () => (await readNow("jobDates:list", { jobId })).dates;
  const saveDate = useSaveRecord(sheet, {
    id,
    shown: upToDate(dates)?.dates,
    read,
    valuesOf,
    toSend: (form) => form,
    async save(form, dateId, date) {
      const type = pickedType(form.typeKey, date?.kind ?? params.kind, typesOf(dates.data));
      // Thrown ahead of the first call, so nothing is written without a type.
      if (!type) throw new Error("Pick what the date is for.");
      const { day } = form;
      if (!dateId) return { day, ...(await save("jobDates:add", { jobId, ...addition(form, type, support) })) };

      // The date as it was handed in is the yardstick for what has changed; what the sheet opened
      // with serves only when there is none.
      const old = date ? valuesOf(date) : sheet.opened;
      const hasNewPeople = support.ready && !samePeople(form, old);
      const people = { jobId, id: dateId, userIds: form.people };
      // With the old people put into the form, being the same means that only the people differ.
      // Then jobDates:change is left out altogether.
      if (hasNewPeople && isSameValue({ ...form, people: old.people }, old)) {
        await save("jobDates:setPeople", people);
        return { day, id: dateId };
      }

      const changed = (one: DateForm) => change(one, old, type, support);
      // Holds the date as it is now and the form against the same old values. A date that is gone
      // or still differs gives undefined, not false.
      const isChanged = async () => {
        const now = (await read()).find((one) => one.id === dateId);
        return (now && isSameValue(changed(valuesOf(now)), changed(form))) || undefined;
      };
      // The date goes before its people, because its answer may bring another id, and the people
      // have to be set under that one.
      const changing = rpc("mutation", "jobDates:change", { jobId, id: dateId, ...changed(form) });
      const saved = { day, ...((await changing.catch(didItLand(isChanged))) ?? { id: dateId }) };
      // The next try has to find it, should who is on it not get through.
      setId(saved.id);
      const puttingOn = hasNewPeople
        ? rpc("mutation", "jobDates:setPeople", { ...people, id: saved.id })
        : Promise.resolve();
      // The reads are refreshed even if the people fail, since the date itself has changed by
      // then.
      await puttingOn
        .catch(sayFirst("The date itself is saved, but who's on it may not be."))
        .finally(() => refreshReads("jobDates:change"));
      return saved;
    },
    sharedTexts: ["note"],
    // A date without a typeKey goes by its kind: kind "install" matches a form whose typeKey is
    // "install", if the day is the same.
    isFrom: ({ day, kind, typeKey = kind }, form) => day === form.day && typeKey === form.typeKey,
  });

  const saveAndOffer = async (): Promise<boolean> => {
    const saved = await saveDate();
    if (!saved) return false;
    const { answer } = saved;
    const savedId = answer?.id ?? saved.id;
    // Set before the question is asked, so the id is kept even if the change to the better day
    // throws.
    setId(savedId);
    if (!answer?.nudge) return true;
    const { message, suggest } = answer.nudge;
    // Declining leaves the day alone and still counts as saved. If accepting gets no clear answer,
    // a fresh read looks for the suggested day under the same id.
    if (await confirm(message, `It's saved as ${fullDay(answer.day)}.`, "Use that", false))
      await save("jobDates:change", { jobId, id: answer.id, day: suggest }).catch(
        didItLand(async () => (await read()).some((date) => date.id === answer.id && date.day === suggest)),
      );
    return true;
  };
  return { id, save: saveAndOffer };
}
