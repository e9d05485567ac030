/*
 * Draws the calendar screen and holds its one piece of state, the fortnight on show. The bar at
 * the top changes that fortnight; the list below reads the agenda for it and draws a section for
 * each day that has something on. Both the header button and the notice for an empty fortnight
 * open the same form for a new event.
 */
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { Button } from "@/screen-kit/button";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { sum } from "@/words/sum";
import { openNewEvent } from "../calendar-event/open-event";
import { AgendaRow } from "./agenda-row";
import { type Fortnight, fortnightOf, newEventStart } from "./fortnight";
import { FortnightBar } from "./fortnight-bar";
import { useAgenda } from "./use-agenda";

/** Two weeks of events, install days, job dates and to-dos, day by day. */
export function Calendar() {
  const { bg } = useTheme();
  // The function form reads the clock on the first render only, so later renders don't pull the
  // user back from other weeks.
  const [fortnight, show] = useState(() => fortnightOf(Date.now()));
  // The clock is read at the press, not at the render, so the suggested start isn't stale on a
  // screen left open.
  const addEvent = () => openNewEvent(newEventStart(fortnight, Date.now()));
  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{ headerRight: () => <HeaderButton icon="add-circle" label="Add an event" onPress={addEvent} /> }}
      />
      <FortnightBar fortnight={fortnight} onChange={show} />
      {/* Other weeks begin at their top. */}
      <Days key={fortnight.from} fortnight={fortnight} onAdd={addEvent} />
    </View>
  );
}

function Days({ fortnight, onAdd }: { fortnight: Fortnight; onAdd: () => void }) {
  const { days, read, arrived, reads } = useAgenda(fortnight);
  const refresh = useRefresh(reads[0], reads.slice(1));
  // `Loaded` draws only the notice for an empty list. The sections stand outside it, so days that
  // could be read still show when another read fails.
  return (
    <Page {...refresh}>
      <Loaded read={read}>{(all) => (all.length ? null : <NothingOn onAdd={onAdd} />)}</Loaded>
      <DaySections days={days} arrived={arrived} />
    </Page>
  );
}

/**
 * `rowsAbove` tells each list how many entries the earlier days hold: with days of 3, 2 and 4
 * entries the lists get 0, 3 and 5. It counts entries only, not the titles between them.
 */
function DaySections({ days, arrived }: Pick<ReturnType<typeof useAgenda>, "days" | "arrived">) {
  usePushesOn(arrived);
  return days.map(({ day, title, entries }, index) => (
    <Section key={day} title={title}>
      <LongRows
        data={entries}
        rowsAbove={sum(days.slice(0, index).map((above) => above.entries.length))}
        keyExtractor={({ key }) => key}
        renderItem={({ item }) => <AgendaRow entry={item} />}
      />
    </Section>
  ));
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
