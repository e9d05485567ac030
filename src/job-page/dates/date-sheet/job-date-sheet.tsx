import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { unlessSaved } from "@/app-frame/api-error";
import { queryCache } from "@/app-frame/query-cache";
import { readKey, useRpc } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import type { JobDateKind } from "@/records/job-dates";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { finishIsTooEarly } from "@/screen-kit/day-hours";
import { confirm } from "@/screen-kit/dialogs";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { KeyboardScreen, Page } from "@/screen-kit/page";
import { useAction } from "@/screen-kit/use-action";
import { typesOf } from "../date-types";
import type { JobDateParams } from "../open-date";
import { type DateForm, formOf, pickedType, type Support } from "./date-form";
import { takeOffQuestion } from "./date-sheet-words";
import { NoteField, PeoplePicker } from "./note-and-people";
import { useSaveDate } from "./use-save-date";
import { WhatFor } from "./what-for";
import { WhenItIs } from "./when-it-is";

/** Adds a date to a job, or changes or takes off one that is there. */
export function JobDateSheet() {
  const params = useLocalSearchParams<JobDateParams>();
  const { jobId, id, kind, title } = params;
  const { data } = useRpc("jobDates:list", { jobId });
  const support: Support = data ?? {};
  const types = typesOf(data);

  const [opened] = useState(() => formOf(params, dayOf(new Date())));
  const [form, setForm] = useState(opened);
  const set = (changes: Partial<DateForm>) => setForm((old) => ({ ...old, ...changes }));
  const type = pickedType(form.typeKey, kind, types);

  const leave = useLeaveScreen();
  const saveDate = useSaveDate(jobId, id ? { id, form: opened } : undefined);
  const save = useAction(async () => {
    if (type) await saveDate(form, type, support, data?.dates);
    leave();
  });
  const takeOff = useTakeOff(params, leave);

  return (
    <KeyboardScreen>
      <Stack.Screen options={{ title: id ? title || "Date" : (type?.label ?? "Add a date") }} />
      <Page>
        <WhatFor params={params} type={type} types={types} support={support} onPick={(typeKey) => set({ typeKey })} />
        {type && (
          <>
            <WhenItIs params={params} form={form} set={set} kind={type.kind} mayBeTbc={support.tbcReady} />
            {support.ready && (
              <>
                <NoteField kind={type.kind} value={form.note} onChange={(note) => set({ note })} />
                <PeoplePicker
                  asked={{ jobId, id, kind: type.kind }}
                  value={form.people}
                  onChange={(people) => set({ people })}
                />
              </>
            )}
            <Button
              label={id ? "Save" : `Add ${type.label.toLowerCase()}`}
              disabled={finishIsTooEarly(form) || takeOff.busy}
              busy={save.busy}
              onPress={save.run}
            />
            {id && (
              <Button
                label="Take this date off"
                kind="secondary"
                disabled={save.busy}
                busy={takeOff.busy}
                onPress={() => takeOff.run(type.kind)}
              />
            )}
          </>
        )}
        <Button label="Cancel" kind="plain" disabled={save.busy || takeOff.busy} onPress={leave} />
      </Page>
    </KeyboardScreen>
  );
}

const isOffJob = (jobId: string, id: string) =>
  queryCache.getQueryData(readKey("jobDates:list", { jobId }))?.dates.every((date) => date.id !== id);

function useTakeOff(params: JobDateParams, leave: () => void) {
  const { mutateAsync: remove } = useSave("jobDates:remove");
  return useAction(async (kind: JobDateKind) => {
    const { jobId, id = "" } = params;
    if (!(await confirm(...takeOffQuestion(params, kind), "Take it off"))) return;
    await remove({ jobId, id }).catch(unlessSaved(() => isOffJob(jobId, id)));
    leave();
  });
}
