/*
 * Searches venues, rooms and zones by one text field and passes the picked choice to put, which
 * sets the job's place or, without a job, opens the venue's page. Adding a venue is a second step
 * within the same screen: isNew swaps the search for NewVenue, which reports back whether
 * something was typed. Search text and put live above both steps, so they outlast the switch.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { VenueFinds } from "@/records/venues";
import { PickRows } from "@/screen-kit/choosing/pick-rows";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { Row, RowIcon } from "@/screen-kit/row";
import { mayLeave } from "@/screen-kit/saving/use-form-screen";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { space } from "@/screen-kit/theme";
import { NewVenue } from "./new-venue";
import type { PickVenueParams } from "./open-pick-venue";
import { type Put, usePutAtVenue } from "./use-put-at-venue";
import { roomRows, venueRow, zoneRows } from "./venue-rows";

/** Puts a job at a venue, in a part of one or at a new venue; without a job it finds or adds a venue. */
export function PickVenue() {
  const { jobId, text: startText = "" } = useLocalSearchParams<PickVenueParams>();
  const [typed, setTyped] = useState(startText);
  const [isNew, setIsNew] = useState(false);
  // Counts only while isNew is set. It may stay true after going back, but NewVenue reports afresh
  // when it is next shown.
  const [isTyped, setIsTyped] = useState(false);
  // Asks before leaving only if the form holds something typed; a refusal keeps the form open.
  const backToSearch = async () => {
    if (!isTyped || (await mayLeave())) setIsNew(false);
  };
  // Called once for both steps, so what it remembers of earlier tries isn't lost between them. In
  // the search there is no step to hand over, and its own default of nothing changed applies.
  const { save: put, busy } = usePutAtVenue(jobId, isNew ? { changed: isTyped, back: backToSearch } : undefined);

  const text = useTypingPause(typed.trim());
  const isSearch = text.length > 1;
  // Below two letters the query goes out without a text, and its answer is shown as the recent
  // venues.
  const read = useRpc("entities:findVenues", { ...(isSearch && { text }), limit: 12 });
  const finds = read.data;

  // The form takes its first values from finds, so it waits for them. The search field is gone
  // meanwhile, but its text is kept for the way back.
  if (isNew && finds)
    return <NewVenue text={text} finds={finds} put={put} busy={busy} onTyping={setIsTyped} onBack={backToSearch} />;
  return (
    <View style={styles.screen}>
      <Stack.Screen options={{ title: jobId ? "Venue" : "New venue" }} />
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder="Find a venue, or a room at one"
        found={read.isLoading ? null : finds?.venues?.length}
      />
      <Page>
        <Loaded read={read}>
          {(found) => (
            <Found
              text={isSearch ? text : undefined}
              finds={found}
              forJob={!!jobId}
              put={put}
              onNew={() => setIsNew(true)}
            />
          )}
        </Loaded>
      </Page>
    </View>
  );
}

interface FoundProps {
  /** Nothing while nobody searches. */
  text?: string;
  finds: VenueFinds;
  /**
   * Zones are offered only for a job: without one, picking a zone would merely open its venue.
   */
  forJob: boolean;
  put: Put;
  onNew: () => void;
}

function Found({ text, finds, forJob, put, onNew }: FoundProps) {
  // An exact match hides the offer to add a venue of that name; similar ones don't, as NewVenue
  // asks about those.
  const { venues = [], exact } = finds;
  // Without a text, an empty list means that there are no recent venues, not that a search failed.
  const nothing = text ? "No venue called that on file" : "No venues yet. Type a name to add one.";
  return (
    <>
      <PickRows
        title={text ? "Venues" : "Recent venues"}
        rows={venues.map(venueRow)}
        onPick={put}
        empty={<Row title={nothing} />}
      />
      <PickRows title="A room at a venue" rows={roomRows(finds)} onPick={put} />
      {forJob && <PickRows title="Zones" rows={zoneRows(finds)} onPick={put} />}
      {text && !exact && (
        <Section>
          <Row left={<RowIcon icon="add" />} title={`Add “${text}” as a new venue`} onPress={onNew} />
        </Section>
      )}
      {!text && !venues.length && <Empty icon="location-outline" title="Type the venue's name" />}
    </>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: space.sm },
});
