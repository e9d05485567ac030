/*
 * Finds venues, zones and rooms for a typed text among the stored records, and places in the fixed
 * list MAP_PLACES. Without a text, findVenues gives the venues with the latest jobs. With one, it
 * reads the text in several ways at once: as a venue, as a zone, as a room at a venue and as a
 * name that is only similar. venuesLike keeps archived venues out of the results.
 */
import type { FoundVenue, RoomPlace, RoomReading } from "../../../src/records/venues";
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { fold, isNear, matches } from "../../engine/search";
import type { Visit } from "../../engine/store";
import { addressOf, jobsAt } from "./jobs";
import type { StoredEntity } from "./rows";
import { MAP_PLACES } from "./sample/venues";
import { entities } from "./tables";

/** Venues and rooms by what somebody has typed, on file or on the map. */
export const findVenueCalls = {
  "entities:findVenues": ({ text = "", limit }, visit) => {
    const all = venuesLike("", visit);
    const asFound = (venue: StoredEntity): FoundVenue => ({
      _id: venue._id,
      name: venue.name,
      suburb: suburbOf(venue),
      address: addressOf(venue),
      jobs: visit.list(entities, { venueId: venue._id }).length,
    });
    if (!text) {
      // jobsAt puts the latest job first, so the first one's date is enough. A venue without a
      // dated job counts as 0 and goes to the end.
      const lastJob = ({ _id }: StoredEntity) => jobsAt({ venueId: _id }, visit)[0]?.when ?? 0;
      const recent = all.sort((a, b) => lastJob(b) - lastJob(a)).slice(0, limit);
      return { venues: recent.map(asFound), rooms: [], zones: [], similar: [] };
    }
    // The whole name must be equal once folded. This venue is reported as exact and left out of
    // similar below.
    const exact = all.find(({ name }) => fold(name) === fold(text));
    const zones = visit.list(entities, { kind: "zone" }).filter(({ name }) => matches(text, name));
    return {
      venues: venuesLike(text, visit).slice(0, limit).map(asFound),
      rooms: roomReadings(text, visit),
      zones: zones.slice(0, limit).flatMap(({ _id, name, parentId = "" }) => {
        // A zone is of use only with its venue, so one whose venue isn't found is dropped. That
        // happens after the limit, and the list can be shorter than it.
        const venue = visit.see(entities, parentId);
        return venue ? { id: _id, name, venueId: venue._id, venueName: venue.name, suburb: suburbOf(venue) } : [];
      }),
      exact: exact && asFound(exact),
      similar: all.filter((venue) => venue !== exact && isLike(text, venue)).map(asFound),
    };
  },

  "entities:lookupVenuePlaces": ({ text }) =>
    MAP_PLACES.filter(({ name, address }) => matches(text, name, address) || isNear(text, name)),
} satisfies Partial<Answers<typeof entitiesCalls>>;

export const isLike = (text: string, { name }: StoredEntity) => matches(text, name) || isNear(text, name);

/**
 * Looks at the address as well as the name, while isLike goes by the name alone.
 */
export const venuesLike = (text: string, { list }: Visit) =>
  list(entities, { kind: "venue" }).filter(
    (venue) => venue.status !== "archived" && matches(text, venue.name, addressOf(venue)),
  );

export const zonesOf = ({ _id }: StoredEntity, { list }: Visit) => list(entities, { parentId: _id, kind: "zone" });

/** "2 Wharf Road\nPyrmont NSW 2009" is in Pyrmont. */
const suburbOf = (venue: StoredEntity) => /([^\n,]+) NSW \d{4}$/.exec(addressOf(venue) ?? "")?.[1]?.trim();

/** Reads "Ballroom, Ellery Hotel" and "Ballroom at Ellery Hotel" as a room at a venue on file. */
function roomReadings(text: string, visit: Visit): RoomReading[] {
  // Splits at the first comma or " at ": "Ballroom, Ellery Hotel, Pyrmont" is the room "Ballroom"
  // at "Ellery Hotel, Pyrmont". Without either, both parts stay empty.
  const [, room = "", venue = ""] = /^(.+?)(?:,| at )(.+)$/i.exec(text)?.map((part) => part.trim()) ?? [];
  // The parts are trimmed by now, so "Ballroom, " with nothing after it yet is no reading.
  if (!room || !venue) return [];
  const at = venuesLike("", visit)
    .filter((place) => isLike(venue, place))
    .map((place): RoomPlace => {
      // A venue without such a zone stays in the list, with the typed room as its zoneName and no
      // zoneId.
      const zone = zonesOf(place, visit).find(({ name }) => matches(room, name));
      return {
        venueId: place._id,
        venueName: place.name,
        suburb: suburbOf(place),
        zoneId: zone?._id,
        zoneName: zone?.name ?? room,
      };
    });
  // The reading is returned even if no venue on file fits; at is then empty.
  return [{ venue, room, at }];
}
