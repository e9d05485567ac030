import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { JobDateKind } from "@/records/job-dates";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { finishIsTooEarly } from "@/screen-kit/days/day-hours";
import { confirm } from "@/screen-kit/dialogs";
import { typesOf } from "@/screen-kit/jobs/date-types";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { useAction } from "@/screen-kit/use-action";
import { type JobDateParams, paramsOf } from "../open-date";
import { formOf, pickedType, type Support } from "./date-form";
import { takeOffQuestion } from "./date-sheet-words";
import { NoteField, PeoplePicker } from "./note-and-people";
import { useSaveDate } from "./use-save-date";
import { WhatFor } from "./what-for";
import { WhenItIs } from "./when-it-is";

/** Adds a date to a job, or changes or takes off one that is there. */
export function JobDateSheet() {
  const address = useLocalSearchParams<JobDateParams>();
  const { jobId, id } = address;
  const dates = useRpc("jobDates:list", { jobId });
  const support: Support = dates.data ?? {};
  const types = typesOf(dates.data);
  const known = useOpened(dates.data?.dates.find((one) => one.id === id));
  const params = { ...address, ...(known && paramsOf(known)) };
  const { kind, title } = params;

  const date = useRecordForm(() => formOf(params, dayOf(new Date())), known);
  const { values, set } = date;
  const type = pickedType(values.typeKey, kind, types);

  const saving = useSaveDate(params, date, dates);
  const form = useFormScreen({
    // What a new date is for is one tap, and no loss.
    changed: date.changed.some((name) => id || name !== "typeKey"),
    save: saving.save,
  });
  const takeOff = useTakeOff({ ...params, id: saving.id }, form.leave);

  return (
    <>
      <Stack.Screen options={{ title: id ? title || "Date" : (type?.label ?? "Add a date") }} />
      <Page>
        <WhatFor params={params} type={type} types={types} support={support} onPick={(typeKey) => set({ typeKey })} />
        {type && (
          <>
            <WhenItIs params={params} form={values} set={set} kind={type.kind} mayBeTbc={support.tbcReady} />
            {support.ready && (
              <>
                <NoteField kind={type.kind} value={values.note} onChange={(note) => set({ note })} />
                <PeoplePicker
                  asked={{ jobId, id, kind: type.kind }}
                  value={values.people}
                  onChange={(people) => set({ people })}
                />
              </>
            )}
            <Button
              label={id ? "Save" : `Add ${type.label.toLowerCase()}`}
              disabled={finishIsTooEarly(values) || takeOff.busy}
              busy={form.busy}
              onPress={form.save}
            />
            {id && (
              <Button
                label="Take this date off"
                kind="secondary"
                disabled={form.busy}
                busy={takeOff.busy}
                onPress={() => takeOff.run(type.kind)}
              />
            )}
          </>
        )}
        <Button label="Cancel" kind="plain" disabled={form.busy || takeOff.busy} onPress={form.leave} />
      </Page>
    </>
  );
}

function useTakeOff(params: JobDateParams, leave: () => void) {
  const { jobId, id = "" } = params;
  return useAction(async (kind: JobDateKind) => {
    if (!(await confirm(...takeOffQuestion(params, kind), "Take it off"))) return;
    await save("jobDates:remove", { jobId, id }).catch(
      didItEverLand("jobDates:list", { jobId }, ({ dates }) => dates.every((date) => date.id !== id)),
    );
    leave();
  });
}
