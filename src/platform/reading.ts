import type { LocationPoint } from "@/records/location";

/** Where the phone was, as far as it could tell. */
export interface Reading extends LocationPoint {
  /** In metres. */
  altitude?: number;
}

/** A reading in the form in which phones and browsers give it. */
interface GivenReading {
  timestamp: number;
  coords: {
    latitude: number;
    longitude: number;
    accuracy: number | null;
    altitude: number | null;
    speed: number | null;
  };
}

export const toReading = ({ timestamp, coords }: GivenReading): Reading => ({
  at: timestamp,
  lat: coords.latitude,
  lng: coords.longitude,
  accuracy: coords.accuracy ?? undefined,
  altitude: coords.altitude ?? undefined,
  // Some phones give a negative speed when they can't tell.
  speed: coords.speed !== null && coords.speed >= 0 ? coords.speed : undefined,
});
