import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { jobDateHere } from "@/records/kept-days";
import { type Day, dayOf, momentAt } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Card } from "@/screen-kit/card";
import { confirm } from "@/screen-kit/dialogs";
import type { DateParams } from "@/screen-kit/edit/edit-date";
import { Page } from "@/screen-kit/page/page";
import { saveValues } from "@/screen-kit/saving/save-values";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useAction } from "@/screen-kit/use-action";
import { toDate } from "@/screen-kit/words";
import { DayButton } from "./day-button";

/** Sets or clears one date of a record. */
export function DateSheet() {
  const { title, entityId, key, value } = useLocalSearchParams<DateParams>();
  const [opened] = useState(() => firstDay(value));
  const [day, setDay] = useState(opened);

  const store = (date: number | null) => saveValues({ entityId, attributes: { [key]: date }, userEdit: true });
  const form = useFormScreen({
    changed: day !== opened,
    save: () => store(momentAt(day, TIME_OF_DAYS).getTime()),
  });
  const clear = useAction(async () => {
    if (!(await confirm("Clear the date?", "The job will have no date for this.", "Clear"))) return;
    await store(null);
    form.leave();
  });

  return (
    <Page>
      <Stack.Screen options={{ title }} />
      <Card>
        <DayButton day={day} onChange={setDay} />
      </Card>
      <Button label="Save" busy={form.busy} disabled={clear.busy} onPress={form.save} />
      {!!value && (
        <Button label="Clear the date" kind="danger" busy={clear.busy} disabled={form.busy} onPress={clear.run} />
      )}
      <Button label="Cancel" kind="plain" disabled={form.busy || clear.busy} onPress={form.leave} />
    </Page>
  );
}

/** A day without a time is kept as this hour, which the words for dates leave out. */
const TIME_OF_DAYS = "09:00";

/** The day of the stored value, or today when it holds none. */
function firstDay(value: string): Day {
  const at = toDate(/^\d+$/.test(value) ? Number(value) : value)?.getTime();
  return dayOf(new Date(at === undefined ? Date.now() : jobDateHere(at)));
}
