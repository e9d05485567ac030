import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { useSave } from "@/app-frame/use-save";
import { type Day, dayOf, momentAt } from "@/records/time";
import { Button } from "./button";
import { Card } from "./card";
import { DayButton } from "./day-button";
import { confirm } from "./dialogs";
import type { DateParams } from "./edit-date";
import { useLeaveScreen } from "./leave-screen";
import { Page } from "./page";
import { useAction } from "./use-action";
import { toDate } from "./words";

/** Sets or clears one date of a record. */
export function DateSheet() {
  const { title, entityId, key, value } = useLocalSearchParams<DateParams>();
  const leave = useLeaveScreen();
  const [day, setDay] = useState(() => firstDay(value));
  const { mutateAsync } = useSave("entities:update");

  const store = async (date: number | null) => {
    await mutateAsync({ entityId, attributes: { [key]: date }, userEdit: true });
    leave();
  };
  const save = useAction(() => store(momentAt(day, TIME_OF_DAYS).getTime()));
  const clear = useAction(async () => {
    if (await confirm("Clear the date?", "The job will have no date for this.", "Clear")) await store(null);
  });

  return (
    <Page>
      <Stack.Screen options={{ title }} />
      <Card>
        <DayButton day={day} onChange={setDay} />
      </Card>
      <Button label="Save" busy={save.busy} disabled={clear.busy} onPress={save.run} />
      {!!value && (
        <Button label="Clear the date" kind="danger" busy={clear.busy} disabled={save.busy} onPress={clear.run} />
      )}
      <Button label="Cancel" kind="plain" disabled={save.busy || clear.busy} onPress={leave} />
    </Page>
  );
}

/** A day without a time is kept as this hour, which the words for dates leave out. */
const TIME_OF_DAYS = "09:00";

/** The day of the stored value, or today when it holds none. */
const firstDay = (value: string): Day => dayOf(toDate(/^\d+$/.test(value) ? Number(value) : value) ?? new Date());
