import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { unlessSaved } from "@/app-frame/api-error";
import { queryCache } from "@/app-frame/query-cache";
import { readKey, useRpc } from "@/app-frame/use-rpc";
import { useSave } from "@/app-frame/use-save";
import { openJob } from "@/job-page/open-job";
import type { InstallDay, InstallDayKind } from "@/records/install-days";
import { dayOf } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { DayButton } from "@/screen-kit/day-button";
import { finishIsTooEarly } from "@/screen-kit/day-hours";
import { dayTitle, linesMoveTo } from "@/screen-kit/day-words";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { KeyboardScreen, Page } from "@/screen-kit/page";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { HoursRows } from "../hours-rows";
import { change, formOf, type InstallDayForm } from "./install-day-form";
import { moveOthersQuestion, sheetTitle, takeOffQuestion } from "./install-day-words";
import type { InstallDayParams } from "./open-install-day";
import { useAddDay } from "./use-add-day";

/** Adds an install day or a bump out to a job, or changes, moves or takes off one that is there. */
export function InstallDaySheet() {
  const params = useLocalSearchParams<InstallDayParams>();
  const { jobId, id, day, count, job } = params;
  const { muted } = useTheme();
  const days = useRpc("lineInstalls:forJob", { jobId }).data?.days;
  const keptNote = params.note ?? days?.find((one) => one.id === id)?.note;

  const [form, setForm] = useState(() => formOf(params, dayOf(new Date())));
  const set = (changes: Partial<InstallDayForm>) => setForm((old) => ({ ...old, ...changes }));
  const title = sheetTitle(params, form.kind);
  const isBumpOut = form.kind === "bump_out";

  const leave = useLeaveScreen();
  const addDay = useAddDay(jobId);
  const changeDay = useChangeDay(params);
  const save = useAction(async () => {
    await (id ? changeDay(form, keptNote, days) : addDay(form, days));
    leave();
  });
  const takeOff = useTakeOff(params, title, leave);
  const isBusy = save.busy || takeOff.busy;
  const moving = id && linesMoveTo(form.day, Number(count), day);

  return (
    <KeyboardScreen>
      <Stack.Screen options={{ title }} />
      <Page>
        <KindButtons kind={form.kind} onPick={(kind) => set({ kind })} />
        <Card>
          <DayButton day={form.day} onChange={(next) => set({ day: next })} />
        </Card>
        <Card>
          <HoursRows day={form.day} hours={form} onChange={set} />
        </Card>
        <Field
          label="Note for the day (optional)"
          placeholder="Dock closes at 10, bring the scissor lift"
          value={form.note ?? keptNote ?? ""}
          onChangeText={(note) => set({ note })}
          multiline
        />
        {!!moving && <Text style={[font.subhead, { color: muted }]}>{moving}</Text>}
        <View style={styles.buttons}>
          <Button
            label={id ? "Save" : isBumpOut ? "Add bump out" : "Add day"}
            disabled={finishIsTooEarly(form) || takeOff.busy}
            busy={save.busy}
            onPress={save.run}
          />
          {!!id && (
            <Button
              label={isBumpOut ? "Take this bump out off" : "Take this day off"}
              kind="secondary"
              disabled={save.busy}
              busy={takeOff.busy}
              onPress={takeOff.run}
            />
          )}
          {!!job && (
            <Button
              label={`Open ${job}`}
              icon="open-outline"
              kind="secondary"
              disabled={isBusy}
              onPress={() => {
                leave();
                openJob(jobId);
              }}
            />
          )}
          <Button label="Cancel" kind="plain" disabled={isBusy} onPress={leave} />
        </View>
      </Page>
    </KeyboardScreen>
  );
}

const KINDS = { install: "Install", bump_out: "Bump out" } satisfies Record<InstallDayKind, string>;

function KindButtons({ kind, onPick }: { kind: InstallDayKind; onPick: (kind: InstallDayKind) => void }) {
  return (
    <View style={styles.kinds}>
      {(Object.keys(KINDS) as InstallDayKind[]).map((one) => (
        <Button
          key={one}
          label={KINDS[one]}
          kind={one === kind ? "primary" : "secondary"}
          style={styles.kind}
          onPress={() => onPick(one)}
        />
      ))}
    </View>
  );
}

function useChangeDay({ jobId, id = "", day }: InstallDayParams) {
  const { mutateAsync: changeDay } = useSave("lineInstalls:changeDay");
  return async (form: InstallDayForm, keptNote?: string, days: InstallDay[] = []) => {
    const others = days.filter((one) => one.id !== id).map((one) => dayTitle(one, days.length));
    const question = moveOthersQuestion(day, form.day, others);
    const moveOthers = question !== undefined && (await confirm(...question, false));
    await changeDay({ jobId, id, ...change(form, keptNote), ...(moveOthers && { moveOthers }) });
  };
}

const isOffJob = (jobId: string, id: string) =>
  queryCache.getQueryData(readKey("lineInstalls:forJob", { jobId }))?.days?.every((day) => day.id !== id);

function useTakeOff(params: InstallDayParams, title: string, leave: () => void) {
  const { mutateAsync: removeDay } = useSave("lineInstalls:removeDay");
  return useAction(async () => {
    const { jobId, id = "" } = params;
    if (!(await confirm(...takeOffQuestion(title, params)))) return;
    await removeDay({ jobId, id }).catch(unlessSaved(() => isOffJob(jobId, id)));
    leave();
  });
}

const styles = StyleSheet.create({
  kinds: { flexDirection: "row", gap: space.sm },
  kind: { flex: 1 },
  buttons: { gap: space.sm },
});
