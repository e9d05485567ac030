import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openJob } from "@/app-frame/opening/open-job";
import { readNow, upToDate, useRpc } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { InstallDay } from "@/records/install-days";
import { KIND_WORDS } from "@/records/job-dates";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { ButtonChoice } from "@/screen-kit/choosing/button-choice";
import { DayButton } from "@/screen-kit/days/day-button";
import { finishIsTooEarly } from "@/screen-kit/days/day-hours";
import { linesMoveTo } from "@/screen-kit/days/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { mayLeave, useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { useAction } from "@/screen-kit/use-action";
import { HoursRows } from "../hours-rows";
import { formOf } from "./install-day-form";
import { sheetTitle, takeOffQuestion } from "./install-day-words";
import type { InstallDayParams } from "./open-install-day";
import { useSaveDay } from "./use-save-day";

const KINDS = (["install", "bump_out"] as const).map((key) => ({ key, label: KIND_WORDS[key].label }));

/** Adds an install day or a bump out to a job, or changes, moves or takes off one that is there. */
export function InstallDaySheet() {
  const params = useLocalSearchParams<InstallDayParams>();
  const { jobId, id, job } = params;
  const read = useRpc("lineInstalls:forJob", { jobId });
  const days = read.data?.days;
  const known = useOpened(days?.find((one) => one.id === id));
  const { day, count } = known ?? params;

  const installDay = useRecordForm(() => formOf(known ?? params, dayOf(new Date())), known);
  const { values, set } = installDay;
  const title = sheetTitle(params, values.kind);
  const isBumpOut = values.kind === "bump_out";
  const moving = id && linesMoveTo(values.day, Number(count), day);

  const saveDay = useSaveDay(params, installDay, upToDate(read)?.days);
  // What a new day is for is one tap, and no loss.
  const changed = installDay.changed.some((name) => id || name !== "kind");
  const form = useFormScreen({ changed, save: saveDay });
  const takeOff = useTakeOff(params, { title, leave: form.leave, known: days });
  const isBusy = form.busy || takeOff.busy;
  const toJob = useAction(async () => {
    if (changed && !(await mayLeave())) return;
    form.leave();
    openJob(jobId);
  });

  return (
    <>
      <Stack.Screen options={{ title }} />
      <Page>
        <ButtonChoice options={KINDS} value={values.kind} onChange={(kind) => set({ kind })} isWide />
        <Card>
          <DayButton day={values.day} onChange={(next) => set({ day: next })} />
        </Card>
        <Card>
          <HoursRows day={values.day} hours={values} onChange={set} />
        </Card>
        <Field
          label="Note for the day (optional)"
          placeholder="Dock closes at 10, bring the scissor lift"
          value={values.note ?? ""}
          onChangeText={(typed) => set({ note: typed })}
          multiline
        />
        {!!moving && <Hint>{moving}</Hint>}

        <Button
          label={id ? "Save" : isBumpOut ? "Add bump out" : "Add day"}
          disabled={finishIsTooEarly(values) || takeOff.busy}
          busy={form.busy}
          onPress={form.save}
        />
        {!!id && (
          <Button
            label={isBumpOut ? "Take this bump out off" : "Take this day off"}
            kind="secondary"
            disabled={form.busy}
            busy={takeOff.busy}
            onPress={takeOff.run}
          />
        )}
        {!!job && (
          <Button label={`Open ${job}`} icon="open-outline" kind="secondary" disabled={isBusy} onPress={toJob.run} />
        )}
        <Button label="Cancel" kind="plain" disabled={isBusy} onPress={form.leave} />
      </Page>
    </>
  );
}

interface TakeOffProps {
  title: string;
  leave: () => void;
  /** The job's days as the sheet has read them, if it has. */
  known?: InstallDay[];
}

function useTakeOff(params: InstallDayParams, { title, leave, known }: TakeOffProps) {
  const { jobId, id = "" } = params;
  const read = async () => (await readNow("lineInstalls:forJob", { jobId })).days ?? [];
  const isOffJob = async () => !(await read()).some((day) => day.id === id);
  return useAction(async () => {
    const days = known ?? (await read());
    if (!(await confirm(...takeOffQuestion(title, id, days)))) return;
    await save("lineInstalls:removeDay", { jobId, id }).catch(didItEverLand(isOffJob));
    leave();
  });
}
