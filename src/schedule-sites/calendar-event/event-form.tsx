import { Stack } from "expo-router/stack";
import { StyleSheet } from "react-native";
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { CalendarEvent } from "@/records/calendar-events";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Field } from "@/screen-kit/field";
import { Page } from "@/screen-kit/page/page";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { useRecordForm } from "@/screen-kit/saving/use-record-form";
import { driveTo } from "@/screen-kit/travel/drive-to";
import { useAction } from "@/screen-kit/use-action";
import { JobSection, PeopleSection, VisibilitySection } from "./event-sections";
import { newValues, valuesOf } from "./event-values";
import { newWhen } from "./event-when";
import { useSaveEvent } from "./use-save-event";
import { WhenSection } from "./when-section";

interface EventFormProps {
  /** Left out for a new one. */
  event?: CalendarEvent;
  /** When a new one starts, as its address says it. */
  date?: string;
}

/** Adds an event, or changes or removes one. */
export function EventForm({ event, date }: EventFormProps) {
  const record = useRecordForm(() => (event ? valuesOf(event) : newValues(newWhen(date, Date.now()))), event);
  const { values, set, changed } = record;
  const { title, location, notes } = values;
  const isNamed = !!title.trim();
  const form = useFormScreen({ changed: changed.length > 0, save: useSaveEvent(event, record) });
  const remove = useRemove(event, form.leave);
  const isBusy = form.busy || remove.busy;
  const parts = { values, set };

  return (
    <>
      <Stack.Screen options={{ title: event ? "Event" : "New event" }} />
      <Page>
        <Field
          label="What is it?"
          placeholder="Site visit, Newtown"
          value={title}
          onChangeText={(typed) => set({ title: typed })}
          autoFocus={!event}
          // Long names show to their end; the key still sends them off.
          multiline
          style={styles.title}
          submitBehavior="blurAndSubmit"
          returnKeyType="done"
          onSubmitEditing={() => isNamed && !isBusy && form.save()}
        />
        <WhenSection {...parts} rule={event?.rrule} />
        <PeopleSection {...parts} event={event} />
        <Field
          label="Where"
          placeholder="Address or place (optional)"
          value={location}
          onChangeText={(typed) => set({ location: typed })}
        />
        {!!location.trim() && (
          <Button label="Directions" icon="navigate-outline" kind="plain" onPress={() => driveTo(location.trim())} />
        )}
        <JobSection {...parts} />
        <Field
          label="Notes"
          placeholder="Anything to remember (optional)"
          value={notes}
          onChangeText={(typed) => set({ notes: typed })}
          multiline
        />
        <VisibilitySection {...parts} />

        <Button label={event ? "Save" : "Add to the calendar"} disabled={!isNamed} busy={isBusy} onPress={form.save} />
        {event && <Button label="Remove event" kind="danger" disabled={isBusy} onPress={remove.run} />}
        <Button label="Cancel" kind="plain" disabled={isBusy} onPress={form.leave} />
      </Page>
    </>
  );
}

const styles = StyleSheet.create({
  title: { minHeight: 0 },
});

function useRemove(event: CalendarEvent | undefined, leave: () => void) {
  const deleteAndLeave = useDeleteAndLeave(leave);
  return useAction(async () => {
    if (!event) return;
    const { _id: eventId, title, visibility, rrule } = event;
    const from = visibility === "team" ? "It comes off the team's calendar." : "It comes off your calendar.";
    const all = rrule ? " Every time it repeats goes too." : "";
    if (!(await confirm(`Remove ${title || "this event"}?`, from + all, "Remove"))) return;
    const isGone = async () => (await readNow("calendar:get", { eventId })) === null;
    await deleteAndLeave(() => save("calendar:remove", { eventId }).catch(didItEverLand(isGone)));
  });
}
