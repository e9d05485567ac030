import { useLocalSearchParams } from "expo-router";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { useLeaveScreen } from "@/screen-kit/page/use-leave-screen";
import { Deletable } from "@/screen-kit/saving/deletable";
import { useOpened } from "@/screen-kit/saving/use-opened";
import { Empty } from "@/screen-kit/screen-states";
import { EventForm } from "./event-form";
import { ReadOnly } from "./read-only";

type EventParams = {
  id?: string;
  /** When a new event starts. */
  date?: string;
};

/** One event of the calendar, to read or to change, or a new one. */
export function CalendarEventScreen() {
  const { id, date } = useLocalSearchParams<EventParams>();
  return <Deletable>{id ? <KeptEvent id={id} /> : <EventForm date={date} />}</Deletable>;
}

function KeptEvent({ id }: { id: string }) {
  const read = useRpc("calendar:get", { eventId: id });
  const mine = useOpened(read.data?.canEdit ? read.data : undefined);
  if (mine) return <EventForm event={mine} />;
  return (
    <Loaded read={read} gone={<NoEvent />}>
      {(event) => <ReadOnly event={event} />}
    </Loaded>
  );
}

function NoEvent() {
  const leave = useLeaveScreen();
  return (
    <Empty
      icon="calendar-outline"
      title="This event isn't in your calendar any more"
      body="It may have been removed."
      action={<Button label="Back" kind="secondary" onPress={leave} />}
    />
  );
}
