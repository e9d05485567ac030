/*
 * Shows the room scans of one zone or of a whole venue as a section: those still on the phone,
 * those from the server, then the way to make another. The place it is given decides the query,
 * the filter on the phone's scans, the words and where the scan button leads.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { canScan } from "@/platform/room-scanner";
import type { ScanPlace } from "@/records/venue-scans";
import { Button } from "@/screen-kit/button";
import { Loaded } from "@/screen-kit/loaded";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useKeptScans } from "../kept-scans/use-kept-scans";
import { KeptScanRows, ServerScanRows } from "./scan-rows";

/** The room scans of a zone, or without one those of a whole venue. */
export function ScanList(place: ScanPlace) {
  const { venueId, zoneId } = place;
  // A zoneId wins over the venueId throughout: in the query, in the filter and in the words.
  const kind = zoneId ? "zone" : "venue";
  const read = useRpc("venueScans:list", zoneId ? { zoneId } : { venueId });
  const kept = useKeptScans((scan) => (zoneId ? scan.zoneId === zoneId : scan.venueId === venueId));
  // Undefined until the server has answered, and that differs from 0: the hint and the iPhone row
  // wait for a real 0, so a failed read never passes for an empty list. The title counts the
  // server's scans and leaves out the kept ones.
  const count = read.data?.length;
  const what = zoneId ? "the room" : "a zone";
  return (
    <Section
      title={count ? `Scans (${count})` : "Scans"}
      note={
        count === 0 && !kept.length
          ? `Walk ${what} with the phone to keep a video, the 3D and photos of it.`
          : undefined
      }
    >
      <Rows>
        <KeptScanRows scans={kept} kind={kind} />
        <Loaded read={read}>{(scans) => <ServerScanRows scans={scans} kind={kind} />}</Loaded>
        {canScan() ? (
          <ScanButton {...place} />
        ) : (
          count === 0 && (
            <Row
              title="Scanning is on iPhone for now"
              subtitle="Scans made on an iPhone show here, and you can pick their venue and zone."
              whole
            />
          )
        )}
      </Rows>
    </Section>
  );
}

/** Leads to the scanner; at a venue the zone is picked first. */
function ScanButton({ venueId, venueName, zoneId, zoneName }: ScanPlace) {
  // The scanner gets a full place. Without a zone the way goes through the page for a new scan,
  // with the venue already filled in.
  const scan = () =>
    zoneId
      ? openScreen("/scans/scan", { venueId, venueName, zoneId, zoneName })
      : openScreen("/scans/new", { venueId, venueName });
  const label = zoneId ? `Scan ${zoneName || "this zone"}` : "Scan a zone";
  return <Button label={label} icon="scan-outline" kind="plain" onPress={scan} />;
}
