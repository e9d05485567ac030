/*
 * Answers the calls that read, list, rename, place and remove scans, and takes in the addresses
 * for scan files and 3D places. Both reading calls build on asListed, and asSent widens its entry
 * with the venue, links and sizes. What a scan offers hangs on the moment of the visit, as partsOf
 * holds each part's arrival against now. Writes go through visit.change, each with a summary.
 */
import type { VenueScan, VenueScanEntry } from "../../../src/records/venue-scans";
import type { venueScansCalls } from "../../../src/server-calls/venue-scans";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { nameOf } from "../orgs/staff";
import type { StoredScan } from "./rows";
import { scanFiles, urlOf } from "./scan-files";
import { spaceAddresses } from "./space-addresses";
import { venueScans } from "./tables";

export const venueScansAnswers: Answers<typeof venueScansCalls> = {
  "venueScans:get": ({ scanId }, visit) => {
    const scan = visit.see(venueScans, scanId);
    return scan ? asSent(scan, visit) : null;
  },

  "venueScans:list": ({ venueId, zoneId, unplaced }, visit) => {
    // One of the three has to be given. A zone wins over a venue in the filter below, and with
    // unplaced alone the filter is on a venueId of undefined.
    if (!venueId && !zoneId && !unplaced) throw new Refusal(400, "Say whose scans.");
    return visit
      .list(venueScans, zoneId ? { zoneId } : { venueId })
      .sort((a, b) => b.at - a.at)
      .map((scan) => asListed(scan, visit));
  },

  "venueScans:update": ({ scanId, name, venueId, zoneId }, visit) => {
    refuseUnlessEditsJobs(visit);
    const scan = visit.get(venueScans, scanId);
    // An undefined name leaves the old one. A blank one is refused before the place is looked at,
    // so then neither changes.
    if (name !== undefined) {
      if (!name.trim()) throw new Refusal(422, "The scan needs a name.");
      visit.change({ summary: `Named a scan ${name}` }, ({ patch }) => patch(venueScans, scanId, { name }));
    }
    // A zone without its venue is passed over, since the check below needs both.
    if (!venueId) return;
    const venue = visit.get(entities, venueId);
    if (zoneId && visit.get(entities, zoneId).parentId !== venueId)
      throw new Refusal(422, "That zone is at another venue.");
    const summary = `Put the scan ${scan.name ?? ""} at ${venue.name}`;
    // The patch names zoneId even when none was given, so that a move to a whole venue also speaks
    // for the zone.
    visit.change({ entityId: venueId, summary }, ({ patch }) =>
      patch(venueScans, scanId, { venueId, zoneId: zoneId ?? undefined }),
    );
  },

  "venueScans:remove": ({ scanId }, visit) => {
    // Read before the removal, because the summary and the venue it is noted under come from the
    // row itself.
    const { venueId, name = "" } = visit.get(venueScans, scanId);
    visit.change({ entityId: venueId, summary: `Removed the scan ${name}` }, ({ remove }) =>
      remove(venueScans, scanId),
    );
  },

  ...scanFiles,
  ...spaceAddresses,
};

/** The parts that have come up from the phone by now, and those that haven't. */
function partsOf({ parts }: StoredScan, { now }: Visit) {
  const all = Object.entries(parts) as [keyof typeof parts, NonNullable<(typeof parts)["room"]>][];
  // A part without arrivesAt counts as 0 and so is here already; one that is due exactly now is
  // here too.
  const isHere = ([, { arrivesAt = 0 }]: (typeof all)[number]) => arrivesAt <= now;
  return { here: all.filter(isHere), waiting: all.filter((part) => !isHere(part)).map(([key]) => key) };
}

/**
 * One waiting part is enough for "uploading". Without a userId or a photo, by and thumb stay
 * undefined.
 */
function asListed(scan: StoredScan, visit: Visit): VenueScanEntry {
  const { _id: id, name, zoneId = "", at, userId, seconds, area, photos, lined } = scan;
  return {
    id,
    name,
    zoneName: visit.see(entities, zoneId)?.name,
    status: partsOf(scan, visit).waiting.length ? "uploading" : "ready",
    at,
    by: userId && nameOf(userId, visit),
    seconds,
    area,
    photos: photos.length,
    lined,
    thumb: photos[0] && urlOf(id, `photos/${photos[0].id}`, visit),
  };
}

/**
 * The thumb is dropped because photoList carries a link for every photo. Only parts that are here
 * get a link and count in bytes: the sample foyer scan, while its mesh and video are waiting,
 * comes to 40,000 + 3,145,728 + 900,000 = 4,085,728.
 */
function asSent(scan: StoredScan, visit: Visit): VenueScan {
  const { thumb: _thumb, ...entry } = asListed(scan, visit);
  const { here, waiting } = partsOf(scan, visit);
  return {
    ...entry,
    venueId: scan.venueId,
    venueName: visit.see(entities, scan.venueId ?? "")?.name,
    waiting,
    has: here.map(([part]) => part),
    bytes: here.reduce((sum, [, { bytes }]) => sum + bytes, 0),
    urls: Object.fromEntries(here.map(([part]) => [part, urlOf(scan._id, part, visit)])),
    photoList: scan.photos.map((photo) => ({ ...photo, url: urlOf(scan._id, `photos/${photo.id}`, visit) })),
  };
}
