import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { HeaderButton } from "@/screen-kit/header-button";
import { List } from "@/screen-kit/list";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { useTheme } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { openNewEvent } from "../calendar-event/open-event";
import { isHeading } from "./agenda";
import { AgendaRow, DayHeading } from "./agenda-row";
import { fortnightOf, newEventStart } from "./fortnight";
import { FortnightBar } from "./fortnight-bar";
import { useAgenda } from "./use-agenda";
import { useOpenAtToday } from "./use-open-at-today";

/** Two weeks of events, install days, job dates and to-dos, day by day. */
export function Calendar() {
  const { bg } = useTheme();
  const [fortnight, show] = useState(() => fortnightOf(Date.now()));
  const { rows, read, refetch } = useAgenda(fortnight);
  const { run: refresh, busy: refreshing } = useAction(refetch);
  const list = useOpenAtToday(fortnight, read.data);
  const addEvent = () => openNewEvent(newEventStart(fortnight, Date.now()));
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{ headerRight: () => <HeaderButton icon="add-circle" label="Add an event" onPress={addEvent} /> }}
      />
      <FortnightBar fortnight={fortnight} onChange={show} />
      <List
        ref={list}
        // Other weeks begin at their top.
        key={fortnight.from}
        data={rows}
        keyExtractor={(row) => (isHeading(row) ? `day ${row.day}` : row.key)}
        isHeading={isHeading}
        renderItem={({ item }) => (isHeading(item) ? <DayHeading {...item} /> : <AgendaRow entry={item} />)}
        ListHeaderComponent={
          <Loaded read={read}>{(all) => (all.length ? null : <NothingOn onAdd={addEvent} />)}</Loaded>
        }
        refreshing={refreshing}
        onRefresh={refresh}
      />
    </View>
  );
}

const NothingOn = ({ onAdd }: { onAdd: () => void }) => (
  <Empty
    icon="calendar-outline"
    title="Nothing these two weeks"
    body="Job dates, calendar events and your to-dos with a date show up here."
    action={<Button label="Add an event" icon="add" kind="secondary" onPress={onAdd} />}
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1 },
});
