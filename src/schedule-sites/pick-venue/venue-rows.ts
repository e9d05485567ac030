import type { FoundVenue, MapPlace, RoomPlace, VenueChoice, VenueFinds } from "@/records/venues";
import type { PickRow } from "@/screen-kit/choosing/pick-rows";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";

type VenueRow = PickRow<VenueChoice>;

export const venueRow = ({ _id, name, suburb, address, jobs = 0 }: FoundVenue): VenueRow => ({
  key: _id,
  title: name,
  subtitle: suburb || address,
  meta: jobs > 0 ? counted(jobs, "job") : undefined,
  choice: { venueId: _id },
});

/** "Ballroom at The Ellery", or the venue's name alone. */
export const roomAt = (room: string | undefined, venue: string): string => (room ? `${room} at ${venue}` : venue);

const roomRow = ({ venueId, venueName, zoneId, zoneName, suburb }: RoomPlace): VenueRow => ({
  key: `${venueId} ${zoneId ?? zoneName}`,
  title: roomAt(zoneName, venueName),
  subtitle: joined([suburb, !zoneId && "new zone"]),
  choice: zoneId ? { venueId, zoneId } : { venueId, room: zoneName },
});

/** Every venue on file where the text may name a room. */
export const roomRows = ({ rooms = [] }: VenueFinds): VenueRow[] => rooms.flatMap(({ at }) => at.map(roomRow));

export const zoneRows = ({ zones = [] }: VenueFinds): VenueRow[] =>
  zones.map(({ id, name, venueId, venueName }) => ({
    key: id,
    title: name,
    subtitle: venueName,
    choice: { venueId, zoneId: id },
  }));

/** A venue on file that a new one might be. */
export const matchRow = ({ _id, name, address }: FoundVenue, room?: string): VenueRow => ({
  key: _id,
  title: roomAt(room, name),
  subtitle: address || "No address yet",
  choice: { venueId: _id, room },
});

/** A place on the map that a new venue may be at. What was typed is its name only where the map has none. */
export function mapRow({ placeId, name: known, address, lat, lng }: MapPlace, typed: string, room?: string): VenueRow {
  const name = known || typed;
  const newVenue = { name, address, lat, lng };
  return {
    key: placeId ?? `${name} ${address}`,
    title: name,
    subtitle: address,
    choice: { newVenue, anyway: true, room },
  };
}

/** A new venue that isn't on the map. */
export const typedVenue = (name: string, address: string, room?: string): VenueChoice => ({
  newVenue: { name, ...(address && { address }) },
  nameOnly: !address,
  anyway: true,
  room,
});
