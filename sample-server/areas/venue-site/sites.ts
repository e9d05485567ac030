/*
 * Keeps how to get into each venue and zone, and answers the calls that read and change it. A row
 * has the id of its place, and reads go through `siteOf`. A zone is answered together with its
 * venue's site, both whole and as short lines.
 */
import { dockText, liftText } from "../../../src/records/site-words";
import type { VenueSite } from "../../../src/records/venue-site";
import type { venueSiteCalls } from "../../../src/server-calls/venue-site";
import { joined } from "../../../src/words/joined";
import type { Answers } from "../../engine/answers";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";
import { entities } from "../entities/tables";
import { sampleSites } from "./sample-sites";

/** How to get into a place and work there, under the id of the venue or zone. */
const placeSites = table<Row & { site: VenueSite }>("place-site", (business) =>
  Object.entries(sampleSites(business)).map(([_id, site]) => ({ _id, site })),
);

/**
 * Gives an empty site where nothing is written down, so callers can read its members without a
 * check.
 */
export const siteOf = (placeId: string | undefined, { see }: Pick<Visit, "see">): VenueSite =>
  see(placeSites, placeId ?? "")?.site ?? {};

export const siteAnswers = {
  "venueSite:get": ({ entityId }, visit) => {
    const place = visit.see(entities, entityId);
    // An id that finds nothing gets null too, as its kind is undefined.
    if (place?.kind !== "venue" && place?.kind !== "zone") return null;
    const site = siteOf(place._id, visit);
    const venue = place.kind === "zone" ? visit.see(entities, place.parentId ?? "") : undefined;
    // This is the answer for a venue, and for a zone whose parent isn't found.
    if (!venue) return { kind: place.kind, site };
    const ofVenue = siteOf(venue._id, visit);
    return {
      kind: place.kind,
      site,
      venue: { _id: venue._id, name: venue.name, site: ofVenue },
      lines: linesOf(ofVenue),
    };
  },

  "venueSite:set": ({ entityId, site }, visit) => {
    const place = visit.get(entities, entityId);
    visit.change({ entityId, summary: `Changed how to get into ${place.name}` }, ({ add, patch }) => {
      // The first save for a place has no row to patch, so it adds one.
      if (visit.see(placeSites, entityId)) patch(placeSites, entityId, { site });
      else add(placeSites, { _id: entityId, site });
    });
  },
} satisfies Partial<Answers<typeof venueSiteCalls>>;

/** A site in short lines, as its zones show it. */
function linesOf({ docks = [], lifts = [], booking, induction, parking }: VenueSite): string[] {
  const told = (name: string | undefined, words: string) => joined([name, words], ": ");
  // Missing members leave undefined or false in the array, and the filter takes them out; so does
  // it with a `lead_hours` of 0. The sample Wharfside gives six lines: two docks, one lift,
  // booking, induction and parking.
  return [
    ...docks.map((dock) => told(dock.name, dockText(dock))),
    ...lifts.map((lift) => told(lift.name, liftText(lift))),
    booking?.lead_hours && `Book the dock ${booking.lead_hours} hours ahead`,
    induction?.needed && told("Induction", induction.system ?? "needed"),
    parking?.where && told("Parking", parking.where),
  ].filter((line) => !!line) as string[];
}
