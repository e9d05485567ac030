import type { Instant } from "./time";

/** Somewhere the van goes: a loading dock, a back gate. */
export interface VanAddress {
  label: string;
  address: string;
  note?: string;
  lat?: number;
  lng?: number;
}

/** Somebody to ask at a venue. */
export interface VenueContact {
  /** The entry's id at this venue. */
  id?: string;
  /** Only when the contact is a person on file. */
  personId?: string;
  name?: string;
  /** What they look after. */
  role?: string;
  phone?: string;
  email?: string;
}

export interface ZoneSummary {
  _id: string;
  name: string;
  notes?: string;
  /** How many. */
  jobs?: number;
}

/** A place that the business works at again and again. */
export interface Venue {
  name: string;
  address?: string;
  lat?: number;
  lng?: number;
  /** What the crew needs to know to get in. */
  accessNotes?: string;
  notes?: string;
  phone?: string;
  email?: string;
  website?: string;
  contacts?: VenueContact[];
  zones?: ZoneSummary[];
  /** How many. */
  jobs?: number;
  addresses?: VanAddress[];
}

/** A part of a venue: a hall, a level, a gate, a stand. */
export interface Zone {
  name: string;
  notes?: string;
  accessNotes?: string;
  lat?: number;
  lng?: number;
  addresses?: VanAddress[];
  venue?: { _id: string; name: string };
}

export interface VenueListEntry {
  _id: string;
  name: string;
  address?: string;
  /** How many. */
  jobs?: number;
  lastJobAt?: Instant;
}

export interface FoundVenue {
  _id: string;
  name: string;
  suburb?: string;
  address?: string;
  jobs?: number;
}

interface FoundZone {
  id: string;
  name: string;
  venueId: string;
  venueName: string;
  suburb?: string;
}

/** A venue where a room may be; with `zoneId` when it has one of that name. */
export interface RoomPlace {
  venueId: string;
  venueName: string;
  zoneName?: string;
  zoneId?: string;
  suburb?: string;
}

/** A text read as a room at a venue: "Grand Ballroom, Wharfside Hotel". */
export interface RoomReading {
  venue: string;
  room: string;
  at: RoomPlace[];
}

/** What a text finds among the venues; without a text, the ones used lately. */
export interface VenueFinds {
  venues?: FoundVenue[];
  rooms?: RoomReading[];
  zones?: FoundZone[];
  /** The venue that is called exactly that. */
  exact?: FoundVenue;
  similar?: FoundVenue[];
}

/** A place found on the map. */
export interface MapPlace {
  placeId?: string;
  name?: string;
  address: string;
  lat: number;
  lng: number;
}

export interface NewVenue {
  name: string;
  address?: string;
  lat?: number;
  lng?: number;
}

/** Where to put a job: a venue on file, perhaps with a zone or a new room of it, or a new venue. */
export type VenueChoice =
  | { venueId: string; zoneId?: string }
  | { venueId: string; room?: string }
  | { newVenue: NewVenue; nameOnly?: boolean; anyway: boolean; room?: string };
