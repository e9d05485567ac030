import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readKey, readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItEverLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Zone } from "@/records/venues";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { useRefresh } from "@/screen-kit/page/use-refresh";
import { type RecordFact, RecordFacts } from "@/screen-kit/record-facts";
import { Row } from "@/screen-kit/row";
import { Deletable, useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { Empty } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { useAction } from "@/screen-kit/use-action";
import { JobRows } from "../places/job-rows";
import { OpenInMaps } from "../places/open-in-maps";
import { ScanList } from "../scan-list/scan-list";
import { SiteFacts } from "../site-facts/site-facts";
import { WhereTheVanGoes } from "../site-facts/where-the-van-goes";
import { FloorPlanSections } from "./floor-plan";

/** A part of a venue: the way there, what is set out in it, and what goes on there. */
export const ZonePage = () => (
  <Deletable>
    <ZoneOrItsEnd />
  </Deletable>
);

function ZoneOrItsEnd() {
  const { id: zoneId } = useLocalSearchParams<{ id: string }>();
  const read = useRpc("entities:zone", { zoneId });
  const floor = useRpc("floorPlans:get", { zoneId });
  const layout = useRpc("floorPlans:layout", { zoneId });
  const jobs = useRpc("entities:jobsAtZone", { zoneId });
  const refresh = useRefresh(read, [floor, layout, jobs]);
  return (
    <Loaded read={read} gone={<Empty title="This zone isn't here any more" />}>
      {(zone) => (
        <Page {...refresh}>
          <Stack.Screen options={{ title: zone.name || "Zone" }} />
          <SeeIn3d isDrawn={!!floor.data?.saved} onPress={() => openScreen("/space", { zoneId, title: zone.name })} />
          <ZoneFacts zoneId={zoneId} zone={zone} />
          {/* Its own point on the map: the address would lead to the venue's front door. */}
          {zone.lat != null && zone.lng != null && (
            <OpenInMaps place={{ name: zone.name, lat: zone.lat, lng: zone.lng }} />
          )}
          <WhereTheVanGoes addresses={zone.addresses} />
          <SiteFacts entityId={zoneId} />
          <FloorPlanSections zoneId={zoneId} floor={floor.data} layout={layout.data} />
          {zone.venue && (
            <ScanList venueId={zone.venue._id} venueName={zone.venue.name} zoneId={zoneId} zoneName={zone.name} />
          )}
          <Section title="Jobs in this zone">
            <JobRows read={jobs} empty="No jobs in this zone yet." />
          </Section>
          <RemoveZone zoneId={zoneId} name={zone.name || "this zone"} />
        </Page>
      )}
    </Loaded>
  );
}

function SeeIn3d({ isDrawn, onPress }: { isDrawn: boolean; onPress: () => void }) {
  usePushesOn(isDrawn);
  return isDrawn ? <Button label="See it in 3D and AR" icon="cube-outline" kind="soft" onPress={onPress} /> : null;
}

const zoneFacts = ({ name, accessNotes, notes }: Zone): RecordFact[] => [
  { label: "Name", asks: "Zone name", field: "name", value: name, required: true },
  {
    label: "Getting in",
    asks: "Which gate or door, the dock, the lift, who lets you in",
    field: "attributes.access_notes",
    value: accessNotes,
    as: "accessNotes",
    multiline: true,
  },
  {
    label: "Notes",
    asks: "Where it is, what goes there, who to ask",
    field: "notes",
    value: notes,
    multiline: true,
  },
];

function ZoneFacts({ zoneId, zone }: { zoneId: string; zone: Zone }) {
  const { venue } = zone;
  const venueName = venue?.name || "the venue";
  return (
    <Section title={venue ? `A zone of ${venueName}` : "Zone"}>
      <RecordFacts entityId={zoneId} facts={zoneFacts(zone)} of={readKey("entities:zone", { zoneId })}>
        {venue && (
          <Row title={`Open ${venueName}`} whole onPress={() => openScreen("/venues/[id]", { id: venue._id })} />
        )}
      </RecordFacts>
    </Section>
  );
}

function RemoveZone({ zoneId, name }: { zoneId: string; name: string }) {
  const removeAndLeave = useDeleteAndLeave();
  const isGone = async () => (await readNow("entities:zone", { zoneId })) === null;
  const { run, busy } = useAction(async () => {
    const message = "Its notes and files go with it. A zone with jobs in it can't be removed until they're moved.";
    if (await confirm(`Remove ${name}?`, message, "Remove"))
      await removeAndLeave(() => save("entities:removeZone", { zoneId }).catch(didItEverLand(isGone)));
  });
  return <Button label="Remove zone" kind="danger" busy={busy} onPress={run} />;
}
