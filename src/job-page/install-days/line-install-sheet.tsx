import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { StyleSheet, View } from "react-native";
import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { nothingIfRefused } from "@/app-frame/server/api-error";
import { dayOf } from "@/records/time";
import { HoursRows } from "@/schedule-sites/hours-rows";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { DayButton } from "@/screen-kit/days/day-button";
import { finishIsTooEarly } from "@/screen-kit/days/day-hours";
import { Hint } from "@/screen-kit/hint";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import type { ArgsOf } from "@/server-calls/all-calls";
import { formOf, isPlaced, placement } from "./line-install-form";
import type { LineInstallParams } from "./open-line-install";
import { lineIn } from "./sheet-params";

/** Puts one line of a job on a day and at hours of its own, or back on the job's day. */
export function LineInstallSheet() {
  const opened = useLocalSearchParams<LineInstallParams>();
  const { data: reply } = useRpc("lineInstalls:forJob", { jobId: opened.jobId });
  const params = (reply && lineIn(reply, opened)) ?? opened;
  const { name, own, adds } = opened;
  const line = useRecordForm(() => formOf(params, dayOf(new Date())), reply);
  const { day } = line.values;

  const form = useFormScreen({
    changed: line.changed.length > 0,
    save: async () => {
      const newest = await readNow("lineInstalls:forJob", { jobId: opened.jobId }).catch(nothingIfRefused);
      const now = (newest && lineIn(newest, opened)) ?? params;
      await put(now, placement(now, line.toSave(formOf(now, dayOf(new Date())))));
    },
  });
  const putBack = useAction(async () => {
    await put(params, placement(params));
    form.leave();
  });

  return (
    <Page>
      <Stack.Screen options={{ title: name || "Install day" }} />
      <Card>
        <DayButton day={day} onChange={(picked) => line.set({ day: picked })} />
        <HoursRows day={day} hours={line.values} onChange={line.set} />
      </Card>
      <View style={styles.notes}>
        {!!adds && (
          <Hint>
            {`This line has no ${adds} step yet, so it's added at the end of its steps. The price doesn't change.`}
          </Hint>
        )}
        <Hint>The job's own install date stays as it is.</Hint>
      </View>

      <Button
        label="Save"
        disabled={finishIsTooEarly(line.values) || putBack.busy}
        busy={form.busy}
        onPress={form.save}
      />
      {own === "1" && (
        <Button
          label="Use the job's day"
          kind="secondary"
          disabled={form.busy}
          busy={putBack.busy}
          onPress={putBack.run}
        />
      )}
      <Button label="Cancel" kind="plain" disabled={form.busy || putBack.busy} onPress={form.leave} />
    </Page>
  );
}

const put = (line: LineInstallParams, where: ArgsOf<"lineInstalls:set">): Promise<unknown> =>
  save("lineInstalls:set", where).catch(
    didItLand("lineInstalls:forJob", { jobId: line.jobId }, (reply) => {
      const now = lineIn(reply, line);
      return (now && isPlaced(now, where)) || undefined;
    }),
  );

const styles = StyleSheet.create({
  notes: { gap: space.sm },
});
