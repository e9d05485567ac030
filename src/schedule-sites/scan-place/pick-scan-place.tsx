/*
 * Finds a venue or zone by name and then does one of two things with it: a scan that exists is put
 * there through `putScan`, and without one the scanner is opened for that place. Typed text
 * reaches the server after a pause, and `FoundPlaces` shows the answer. A tapped venue first goes
 * through `pickPart`, and so does a venue given in the route.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet, View } from "react-native";
import { openInstead } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ScanPlace } from "@/records/venue-scans";
import { SearchField } from "@/screen-kit/lists/search-field";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useFormScreen } from "@/screen-kit/saving/use-form-screen";
import { space } from "@/screen-kit/theme";
import { useAction } from "@/screen-kit/use-action";
import { FoundPlaces } from "./found-places";
import { type MadeScan, putScan } from "./put-scan";
import { usePickPart } from "./use-pick-part";

type Params = MadeScan & Pick<ScanPlace, "venueId" | "venueName">;

/** Says where a scan was made, or without one where the next will be. */
export function PickScanPlace() {
  const { scanId, localId, venueId, venueName = "the venue" } = useLocalSearchParams<Params>();
  const isMade = !!(scanId || localId);
  const [typed, setTyped] = useState("");
  const text = useTypingPause(typed.trim());
  // A single letter isn't a search yet: "e" leaves `text` out of the request, while "el" is sent
  // along.
  const isSearch = text.length > 1;
  const read = useRpc("entities:findVenues", { ...(isSearch && { text }), limit: 12 });

  const { save, busy: saving } = useFormScreen({
    changed: false,
    save: (place: ScanPlace) => putScan({ scanId, localId }, place),
  });
  const pickPart = usePickPart();
  const { run: pick } = useAction(async (at: ScanPlace) => {
    // A zone is already a full answer. For a venue the user is asked for the part, and backing out
    // gives undefined, so neither branch below runs and the list stays open.
    const place = at.zoneId ? at : await pickPart(at);
    if (place && !isMade) openInstead("/scans/scan", place);
    else if (place) await save(place);
  });

  // An effect event sees the current `venueId` and `pick` without making the effect below depend
  // on them.
  const startAtVenue = useEffectEvent(() => {
    if (venueId) pick({ venueId, venueName });
  });
  // The question is put off by one timer turn so that the cleanup can still call it off. If the
  // effect is undone and run again at once, as React's strict mode does, the user is asked one
  // time and not two.
  useEffect(() => {
    const timer = setTimeout(startAtVenue, 0);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={styles.screen}>
      <Stack.Screen options={{ title: isMade ? "Where is this scan?" : "What are you scanning?" }} />
      <SearchField
        value={typed}
        onChangeText={setTyped}
        placeholder="Find the venue, or a zone at one"
        found={read.isLoading ? null : read.data?.venues?.length}
      />
      <Page>
        <Loaded read={read}>
          {(finds) => <FoundPlaces finds={finds} isSearch={isSearch} onPick={pick} saving={saving} />}
        </Loaded>
      </Page>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingTop: space.sm },
});
