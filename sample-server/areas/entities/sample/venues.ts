/*
 * Turns a nested list of places into flat venue and zone records. sampleVenues walks the list and
 * passes each venue, then its zones, through toEntity, which gives both the same shape; a zone is
 * tied to its venue by parentId alone. Contacts refer to people by record id, so those ids have to
 * match the people in the sample. The map places skip this path and stay plain results, the last
 * of them without a placeId.
 */
import type { VanAddress } from "../../../../src/records/venues";
import type { Business } from "../../../engine/business";
import type { StoredEntity } from "../rows";

/**
 * Serves venues and zones alike. A zone has the same shape without zones of its own, so nesting
 * ends after one level. Only key and name have to be there: the marketplace, for one, has no lat
 * and lng.
 */
interface Place {
  key: string;
  name: string;
  address?: string;
  lat?: number;
  lng?: number;
  access?: string;
  notes?: string;
  phone?: string;
  email?: string;
  website?: string;
  vanAddresses?: VanAddress[];
  /**
   * An entry either carries its own name and phone, as contact-dock does, or a personId whose
   * record supplies them.
   */
  contacts?: StoredEntity["contacts"];
  zones?: Omit<Place, "zones">[];
}

/**
 * Zone keys must differ across all venues, not just within one: hall-a becomes `zone-hall-a`, with
 * nothing of its venue in the id.
 */
const VENUES: Place[] = [
  {
    key: "wharfside",
    name: "Wharfside Convention Centre",
    address: "2 Wharf Road\nPyrmont NSW 2009",
    lat: -33.8698,
    lng: 151.1936,
    access: "Sign in at the dock office and wear a vest. No trolleys on the carpet.",
    notes: "Events move in overnight. Ask for the plan of the hall.",
    phone: "(02) 5550 1501",
    email: "docks@wharfside.example",
    website: "wharfside.example",
    vanAddresses: [
      {
        label: "Loading dock B",
        address: "9 Pier Street\nPyrmont NSW 2009",
        note: "Height 4.2 m",
        lat: -33.871,
        lng: 151.1951,
      },
      { label: "Overnight parking", address: "Corner of Harris Street and Pyrmont Bridge Road, Pyrmont NSW 2009" },
    ],
    contacts: [
      { id: "contact-dock", name: "Dock office", role: "Loading dock", phone: "(02) 5550 1502" },
      { id: "contact-oliver", personId: "person-oliver", role: "Rigging and hanging points" },
    ],
    zones: [
      {
        key: "hall-a",
        name: "Hall A",
        access: "Roller door 3. The goods lift takes 2.4 m panels.",
        lat: -33.8701,
        lng: 151.1934,
        vanAddresses: [{ label: "Roller door 3", address: "9 Pier Street, Pyrmont NSW 2009" }],
      },
      { key: "hall-b", name: "Hall B" },
      {
        key: "foyer",
        name: "Level 2 foyer, escalators and registration desk",
        notes: "Vinyl on glass only.\nNothing may be stuck to the stone.",
      },
    ],
  },
  {
    key: "ellery",
    name: "The Ellery Hotel",
    address: "88 Macquarie Street\nSydney NSW 2000",
    lat: -33.8657,
    lng: 151.2119,
    access: "Lin in the dock has the keys. Ring ten minutes ahead.",
    phone: "(02) 5550 1203",
    website: "https://elleryhotel.example",
    vanAddresses: [{ label: "Loading dock", address: "Phillip Lane\nSydney NSW 2000", note: "15 minutes only" }],
    contacts: [{ id: "contact-lin", personId: "person-lin", role: "Loading dock" }],
    zones: [
      { key: "ballroom", name: "Grand Ballroom", notes: "Seats 420 at round tables." },
      { key: "rooftop", name: "Rooftop bar", access: "Service lift to 14, then stairs. Nothing over 2 m." },
    ],
  },
  {
    key: "marketplace",
    name: "Kirrawee Marketplace",
    address: "566 Princes Highway\nKirrawee NSW 2232",
    access: "Centre management wants the permit a day ahead. Works after 6 pm.",
    zones: [
      { key: "entry", name: "North entry" },
      { key: "level-1", name: "Level 1" },
    ],
  },
  {
    key: "showground",
    name: "Parklea Showground",
    address: "Gate 4, Sunnyholt Road\nParklea NSW 2768",
    notes: "Mud after rain: take the ute.",
    zones: [
      { key: "gate-4", name: "Gate 4" },
      { key: "main-stage", name: "Main stage" },
    ],
  },
  { key: "old-bakery", name: "Old Bakery Studios" },
  { key: "warriewood", name: "Warriewood Indoor Sports, Aquatic and Community Events Centre" },
];

/**
 * Copies field by field and doesn't spread the place, so that the nested zones stay out of the
 * venue's record. Address, coordinates and ways to get in touch go under attributes, where access
 * is called access_notes; what a place lacks is undefined there.
 */
const toEntity = (
  { at }: Business,
  kind: "venue" | "zone",
  { key, ...place }: Place,
  parentId?: string,
): StoredEntity => ({
  _id: `${kind}-${key}`,
  kind,
  parentId,
  name: place.name,
  notes: place.notes,
  attributes: {
    address: place.address,
    access_notes: place.access,
    lat: place.lat,
    lng: place.lng,
    phone: place.phone,
    email: place.email,
    website: place.website,
  },
  vanAddresses: place.vanAddresses,
  contacts: place.contacts,
  changedAt: at(-30, "10:00"),
});

/**
 * A venue comes right before its zones. Wharfside, with three, gives four records:
 * `venue-wharfside`, then `zone-hall-a`, `zone-hall-b` and `zone-foyer`, each of these with
 * `venue-wharfside` as its parentId. A venue without zones gives one.
 */
export const sampleVenues = (business: Business): StoredEntity[] =>
  VENUES.flatMap((venue) => [
    toEntity(business, "venue", venue),
    ...(venue.zones ?? []).map((zone) => toEntity(business, "zone", zone, `venue-${venue.key}`)),
  ]);

/** What the map finds: places that aren't on file. */
export const MAP_PLACES = [
  {
    placeId: "map-1",
    name: "Seabright Rooms",
    address: "130 Beach Street, Coogee NSW 2034",
    lat: -33.9203,
    lng: 151.2572,
  },
  {
    placeId: "map-2",
    name: "Carriage Hall",
    address: "245 Wilson Street, Eveleigh NSW 2015",
    lat: -33.8942,
    lng: 151.1917,
  },
  {
    placeId: "map-3",
    name: "Harbour View Rowing Club",
    address: "4 Cove Street, Birchgrove NSW 2041",
    lat: -33.8497,
    lng: 151.1819,
  },
  {
    placeId: "map-4",
    name: "Penrith Civic Hall",
    address: "601 High Street, Penrith NSW 2750",
    lat: -33.7535,
    lng: 150.6939,
  },
  { name: "Carriage Hall Cafe", address: "247 Wilson Street, Eveleigh NSW 2015", lat: -33.8943, lng: 151.1921 },
];
