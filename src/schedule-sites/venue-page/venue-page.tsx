import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/open-screen";
import { useRpc } from "@/app-frame/use-rpc";
import { WhereTheVanGoes } from "@/job-page/venue/where-the-van-goes";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page";
import { RecordFacts } from "@/screen-kit/record-facts";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { JobRows } from "../places/job-rows";
import { OpenInMaps } from "../places/open-in-maps";
import { ScanList } from "../scan-list/scan-list";
import { SiteFacts } from "../site-facts/site-facts";
import { placeFacts, reachFacts } from "./venue-facts";
import { VenuePeople } from "./venue-people";
import { VenueZones } from "./venue-zones";

/** A place that the business works at again and again: how to get in, whom to ask, and what goes on there. */
export function VenuePage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:venue", { venueId: id });
  const jobs = useRpc("entities:jobsAtVenue", { venueId: id });
  const { run: refresh, busy: refreshing } = useAction(() => Promise.all([read.refetch(), jobs.refetch()]));
  return (
    <Loaded read={read} gone={<Empty title="This venue isn't here any more" />}>
      {(venue) => (
        <Page onRefresh={refresh} refreshing={refreshing}>
          <Stack.Screen options={{ title: venue.name }} />
          {!!venue.zones?.length && (
            <Button
              label="See it in 3D and AR"
              icon="cube-outline"
              kind="soft"
              onPress={() => openScreen("/space", { venueId: id, title: venue.name })}
            />
          )}
          <Section title="The place">
            <RecordFacts entityId={id} facts={placeFacts(venue)} />
          </Section>
          <SiteFacts entityId={id} />
          {(venue.address || venue.lat != null) && <OpenInMaps place={venue} />}
          <WhereTheVanGoes addresses={venue.addresses} />
          <Section title="Who to ring">
            <RecordFacts entityId={id} facts={reachFacts(venue)} />
          </Section>
          <VenuePeople venueId={id} venue={venue} />
          <VenueZones venueId={id} venue={venue} />
          <ScanList venueId={id} venueName={venue.name} />
          <Section title={venue.jobs ? `Jobs here (${venue.jobs})` : "Jobs here"}>
            <JobRows read={jobs} empty="No jobs here yet. On a job, set its venue to this one." />
          </Section>
        </Page>
      )}
    </Loaded>
  );
}
