import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { hideKeyboardOnDrag } from "@/platform/keyboard-on-drag";
import type { VenueListEntry } from "@/records/venues";
import { Button } from "@/screen-kit/button";
import { List } from "@/screen-kit/lists/list";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { HeaderButton } from "@/screen-kit/page/header-button";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { Row } from "@/screen-kit/row";
import { Empty } from "@/screen-kit/screen-states";
import { space, useTheme } from "@/screen-kit/theme";
import { placeLine } from "@/screen-kit/travel/travel-words";
import { useNow } from "@/screen-kit/use-now";
import { keptDay } from "@/screen-kit/words";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { openPickVenue } from "../pick-venue/open-pick-venue";

const addVenue = () => openPickVenue({});

/** The places that the business works at again and again. */
export function Venues() {
  const { bg } = useTheme();
  const [typed, setTyped] = useState("");
  const text = useTypingPause(typed.trim());
  const read = useRpc("entities:venues", text ? { text } : {});
  const refresh = useRefresh(read);

  return (
    <View style={[styles.screen, { backgroundColor: bg }]}>
      <Stack.Screen
        options={{ headerRight: () => <HeaderButton icon="add-circle" label="New venue" onPress={addVenue} /> }}
      />
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder="Search venues by name or address"
        found={text ? (read.isLoading ? null : read.data?.length) : undefined}
      />
      <Loaded read={read}>
        {(venues) => (
          <List
            // Another search begins at its top.
            key={text}
            data={venues}
            keyExtractor={({ _id }) => _id}
            reuseRows
            renderItem={({ item }) => <VenueRow venue={item} />}
            {...hideKeyboardOnDrag}
            empty={<NoVenues isSearch={!!text} />}
            {...refresh}
          />
        )}
      </Loaded>
    </View>
  );
}

function VenueRow({ venue }: { venue: VenueListEntry }) {
  const { _id: id, name, address, jobs = 0, lastJobAt } = venue;
  const lastJob = keptDay(lastJobAt, useNow());
  const about = [placeLine(address ?? ""), jobs > 0 && counted(jobs, "job"), lastJob && `last ${lastJob}`];
  return (
    <Row
      title={name || "No name yet"}
      subtitle={joined(about)}
      whole
      onPress={() => openScreen("/venues/[id]", { id })}
    />
  );
}

const NoVenues = ({ isSearch }: { isSearch: boolean }) => (
  <Empty
    icon="location-outline"
    title={isSearch ? "No venue matches that" : "No venues yet"}
    body="A venue is a place you work at again and again: a hotel ballroom, a shopping centre, the showground."
    action={isSearch ? undefined : <Button label="New venue" kind="secondary" onPress={addVenue} />}
  />
);

const styles = StyleSheet.create({
  screen: { flex: 1, gap: space.md, paddingTop: space.md },
});
