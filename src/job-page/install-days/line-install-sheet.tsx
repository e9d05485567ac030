import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text, View } from "react-native";
import { useSave } from "@/app-frame/use-save";
import { dayOf } from "@/records/time";
import { HoursRows } from "@/schedule-sites/hours-rows";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { DayButton } from "@/screen-kit/day-button";
import { finishIsTooEarly } from "@/screen-kit/day-hours";
import { useLeaveScreen } from "@/screen-kit/leave-screen";
import { Page } from "@/screen-kit/page";
import { font, space, useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { formOf, type LineInstallForm, placement } from "./line-install-form";
import type { LineInstallParams } from "./open-line-install";

/** Puts one line of a job on a day and at hours of its own, or back on the job's day. */
export function LineInstallSheet() {
  const params = useLocalSearchParams<LineInstallParams>();
  const { name, own, adds } = params;
  const { muted } = useTheme();
  const [form, setForm] = useState(() => formOf(params, dayOf(new Date())));
  const set = (changes: Partial<LineInstallForm>) => setForm((old) => ({ ...old, ...changes }));

  const leave = useLeaveScreen();
  const { mutateAsync: put } = useSave("lineInstalls:set");
  const save = useAction(async () => {
    await put(placement(params, form));
    leave();
  });
  const putBack = useAction(async () => {
    await put(placement(params));
    leave();
  });

  return (
    <Page>
      <Stack.Screen options={{ title: name || "Install day" }} />
      <Card>
        <DayButton day={form.day} onChange={(day) => set({ day })} />
        <HoursRows day={form.day} hours={form} onChange={set} />
      </Card>
      <View style={styles.notes}>
        {!!adds && (
          <Text style={[font.subhead, { color: muted }]}>
            {`This line has no ${adds} step yet, so it's added at the end of its steps. The price doesn't change.`}
          </Text>
        )}
        <Text style={[font.subhead, { color: muted }]}>The job's own install date stays as it is.</Text>
      </View>
      <View style={styles.buttons}>
        <Button label="Save" disabled={finishIsTooEarly(form) || putBack.busy} busy={save.busy} onPress={save.run} />
        {own === "1" && (
          <Button
            label="Use the job's day"
            kind="secondary"
            disabled={save.busy}
            busy={putBack.busy}
            onPress={putBack.run}
          />
        )}
        <Button label="Cancel" kind="plain" disabled={save.busy || putBack.busy} onPress={leave} />
      </View>
    </Page>
  );
}

const styles = StyleSheet.create({
  notes: { gap: space.sm },
  buttons: { gap: space.sm },
});
