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
import { parts } from "@/screen-kit/theme-tokens";
import { useToday } from "@/screen-kit/use-now";
import { sum } from "@/words/sum";
import { openNewEvent } from "../calendar-event/open-event";
import { AgendaRow } from "./agenda-row";
import { type Fortnight, fortnightOf, newEventStart } from "./fortnight";
import { FortnightBar } from "./fortnight-bar";
import { useAgenda } from "./use-agenda";
import { useOpensAtToday } from "./use-opens-at-today";

/** Two weeks of events, install days, job dates and to-dos, day by day. */
export function Calendar() {
  const { bg } = useTheme();
  const [fortnight, show] = useState(() => fortnightOf(Date.now()));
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
  const [openedOn] = useState(useToday());
  const isThisWeek = fortnight.from === fortnightOf(openedOn).from;
  const over = isThisWeek ? days.filter(({ day }) => day < openedOn) : [];
  const { page, past } = useOpensAtToday(over.length > 0);
  return (
    <Page ref={page} steady {...refresh}>
      {over.length > 0 && (
        <View {...past} style={[styles.days, past.style]}>
          <DaySections days={over} arrived={arrived} />
        </View>
      )}
      <View style={styles.days}>
        <Loaded read={read}>{(all) => (all.length ? null : <NothingOn onAdd={onAdd} />)}</Loaded>
        <DaySections days={days.slice(over.length)} arrived={arrived} rowsAbove={rowsIn(over)} />
      </View>
    </Page>
  );
}

type Days = ReturnType<typeof useAgenda>["days"];

const rowsIn = (days: Days) => sum(days.map(({ entries }) => entries.length));

function DaySections({ days, arrived, rowsAbove = 0 }: { days: Days; arrived: number; rowsAbove?: number }) {
  usePushesOn(arrived);
  return days.map(({ day, title, entries }, index) => (
    <Section key={day} title={title}>
      <LongRows
        data={entries}
        rowsAbove={rowsAbove + rowsIn(days.slice(0, index))}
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
  days: { gap: parts.page.gap },
});
