import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import type { Venue } from "@/records/venues";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { RecordFacts } from "@/screen-kit/record-facts";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { JobRows } from "../places/job-rows";
import { OpenInMaps } from "../places/open-in-maps";
import { ScanList } from "../scan-list/scan-list";
import { SiteFacts } from "../site-facts/site-facts";
import { WhereTheVanGoes } from "../site-facts/where-the-van-goes";
import type { AtVenue } from "./venue-contact-words";
import { placeFacts, reachFacts } from "./venue-facts";
import { VenuePeople } from "./venue-people";
import { VenueZones } from "./venue-zones";

/** A place that the business works at again and again: how to get in, whom to ask, and what goes on there. */
export function VenuePage() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:venue", { venueId: id });
  const jobs = useRpc("entities:jobsAtVenue", { venueId: id });
  const refresh = useRefresh(read, [jobs]);
  return (
    <Loaded read={read} gone={<Empty title="This venue isn't here any more" />}>
      {(venue) => (
        <Page {...refresh}>
          <Stack.Screen options={{ title: venue.name || "Venue" }} />
          <AboutVenue venueId={id} venue={venue} />
          <Section title={venue.jobs ? `Jobs here (${venue.jobs})` : "Jobs here"}>
            <JobRows read={jobs} empty="No jobs here yet. On a job, set its venue to this one." />
          </Section>
        </Page>
      )}
    </Loaded>
  );
}

function AboutVenue({ venueId, venue }: { venueId: string; venue: Venue }) {
  const { name, address, lat, addresses, contacts, zones } = venue;
  const at: AtVenue = { venueId, venueName: name || "the venue" };
  return (
    <>
      {!!zones?.length && (
        <Button
          label="See it in 3D and AR"
          icon="cube-outline"
          kind="soft"
          onPress={() => openScreen("/space", { venueId, title: name })}
        />
      )}
      <Section title="The place">
        <RecordFacts entityId={venueId} facts={placeFacts(venue)} of={readKey("entities:venue", { venueId })} />
      </Section>
      <SiteFacts entityId={venueId} />
      {(address || lat != null) && <OpenInMaps place={venue} />}
      <WhereTheVanGoes addresses={addresses} />
      <Section title="Who to ring">
        <RecordFacts entityId={venueId} facts={reachFacts(venue)} />
      </Section>
      <VenuePeople {...at} contacts={contacts} />
      <VenueZones {...at} zones={zones} />
      <ScanList {...at} />
    </>
  );
}
