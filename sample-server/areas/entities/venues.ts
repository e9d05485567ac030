/*
 * Answers the calls that read and change venues, their zones and contacts, and the place of a job.
 * Reads of a single place give null when there is none; changes write inside visit.change and
 * throw a Refusal when a rule is broken. Every call that moves a job ends in moveJob, which checks
 * the zone against the venue and leaves the job's address to siteAfterMove. setJobPlace may first
 * add a venue and a zone on the way there.
 */
import { ownSiteOf } from "../../../src/records/places";
import type { NewVenue, VenueContact } from "../../../src/records/venues";
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import { fold } from "../../engine/search";
import type { Visit, Writer } from "../../engine/store";
import { refuseUnlessEditsJobs } from "../orgs/roles";
import { isLike, venuesLike, zonesOf } from "./find-venues";
import { addressOf, jobsAt, textOf } from "./jobs";
import type { StoredEntity } from "./rows";
import { entities } from "./tables";

/** Venues, their zones and contacts, and where jobs are. */
export const venueCalls = {
  "entities:venues": ({ text = "" }, visit) =>
    venuesLike(text, visit)
      .map((venue) => {
        // lastJobAt is taken from the first entry, so it relies on jobsAt putting the latest job
        // first; a venue without jobs has none.
        const jobs = jobsAt({ venueId: venue._id }, visit);
        return {
          _id: venue._id,
          name: venue.name,
          address: addressOf(venue),
          jobs: jobs.length,
          lastJobAt: jobs[0]?.when,
        };
      })
      .sort((a, b) => a.name.localeCompare(b.name, "en-AU")),

  "entities:venue": ({ venueId }, visit) => {
    // The id may lead to a record of another kind, such as a job, so the kind is checked as well.
    const venue = visit.see(entities, venueId);
    if (venue?.kind !== "venue") return null;
    const { phone, email, website } = venue.attributes ?? {};
    return {
      ...placeOf(venue),
      address: addressOf(venue),
      phone: textOf(phone),
      email: textOf(email),
      website: textOf(website),
      contacts: (venue.contacts ?? []).map((contact) => asAsked(contact, visit)),
      zones: zonesOf(venue, visit).map(({ _id, name, notes }) => ({
        _id,
        name,
        notes,
        jobs: visit.list(entities, { zoneId: _id }).length,
      })),
      jobs: visit.list(entities, { venueId }).length,
    };
  },

  "entities:zone": ({ zoneId }, { see }) => {
    const zone = see(entities, zoneId);
    if (zone?.kind !== "zone") return null;
    const venue = see(entities, zone.parentId ?? "");
    return { ...placeOf(zone), venue: venue && { _id: venue._id, name: venue.name } };
  },

  "entities:jobsAtVenue": ({ venueId }, visit) => jobsAt({ venueId }, visit),
  "entities:jobsAtZone": ({ zoneId }, visit) => jobsAt({ zoneId }, visit),

  "entities:createVenue": ({ nameOnly, anyway, ...venue }, visit) =>
    visit.change({ summary: `Added the venue ${venue.name}`, kind: "created" }, (records) =>
      addVenue(records, visit, { venue, nameOnly, anyway }),
    ),

  "entities:createZone": ({ venueId, name }, visit) => {
    const venue = visit.get(entities, venueId);
    visit.change({ entityId: venueId, summary: `Added ${name ?? "a zone"} to ${venue.name}` }, (records) => {
      addZone(records, visit, venueId, name);
    });
  },

  "entities:removeZone": ({ zoneId }, visit) => {
    const zone = visit.get(entities, zoneId);
    // A zone goes only when no job points to it, or those jobs would keep the id of a zone that is
    // gone.
    if (visit.list(entities, { zoneId }).length) throw new Refusal(422, "Move its jobs to another zone first.");
    visit.change({ entityId: zone.parentId, summary: `Removed the zone ${zone.name}` }, ({ remove }) =>
      remove(entities, zoneId),
    );
  },

  "entities:setVenueContact": ({ venueId, contactId, role, remove, personId, ...typed }, visit) => {
    const venue = visit.get(entities, venueId);
    return visit.change({ entityId: venueId, summary: `Changed whom to ask at ${venue.name}` }, (records) => {
      const { contacts = [] } = records.get(entities, venueId);
      const save = (next: typeof contacts) =>
        records.patch(entities, venueId, { contacts: next, changedAt: visit.now });
      // With a contactId this changes or removes that entry, and a role of null clears its role;
      // without one it adds an entry.
      if (contactId) {
        if (!contacts.some(({ id }) => id === contactId)) throw new Refusal(422, "They aren't at this venue any more.");
        save(
          remove
            ? contacts.filter(({ id }) => id !== contactId)
            : contacts.map((contact) => (contact.id === contactId ? { ...contact, role: role ?? undefined } : contact)),
        );
        return contactId;
      }
      if (!personId && !typed.name) throw new Refusal(422, "Say who to ask.");
      // Somebody on file is linked by id, and a typed name becomes a new person first, so the new
      // entry holds a personId in either case and no copy of the details.
      const person = personId
        ? records.get(entities, personId)
        : records.add(entities, {
            ...typed,
            _id: records.newId("person"),
            kind: "person",
            name: typed.name ?? "",
            changedAt: visit.now,
          });
      const id = records.newId("contact");
      save([...contacts, { id, personId: person._id }]);
      return id;
    });
  },

  "entities:jobVenue": ({ jobId }, visit) => {
    const { venueId = "", zoneId = "" } = visit.get(entities, jobId);
    const [venue, zone] = [visit.see(entities, venueId), visit.see(entities, zoneId)];
    if (!venue) return null;
    return {
      _id: venue._id,
      name: venue.name,
      address: addressOf(venue),
      zone: zone && { _id: zone._id, name: zone.name },
    };
  },

  "entities:setJobPlace": ({ jobId, venueId, zoneId, room, newVenue, nameOnly, anyway }, visit) => {
    const job = visit.get(entities, jobId);
    if (!venueId && !newVenue) throw new Refusal(400, "Say which venue.");
    visit.change({ entityId: jobId, summary: `Changed where ${job.name} is` }, (records) => {
      // A new venue wins over venueId, and a zoneId over a room. The room is looked up at the
      // venue settled here, so this has to come first.
      const at = newVenue ? addVenue(records, visit, { venue: newVenue, nameOnly, anyway }) : (venueId ?? "");
      moveJob(records, visit, jobId, at, zoneId ?? (room ? zoneFor(records, visit, at, room) : undefined));
    });
  },

  "entities:setJobVenue": ({ jobId, venueId }, visit) =>
    visit.change({ entityId: jobId, summary: venueId ? "Changed the venue" : "Took the venue off" }, (records) =>
      moveJob(records, visit, jobId, venueId ?? undefined, undefined),
    ),

  "entities:setJobZone": ({ jobId, zoneId }, visit) =>
    visit.change(
      { entityId: jobId, summary: zoneId ? "Changed the zone" : "Took the job out of its zone" },
      (records) => moveJob(records, visit, jobId, records.get(entities, jobId).venueId, zoneId ?? undefined),
    ),
} satisfies Partial<Answers<typeof entitiesCalls>>;

/** Somebody on file has the name and number here that they have there. */
function asAsked(contact: VenueContact, { see }: Visit): VenueContact {
  // Details on the person's record win over those in the entry, whose id and role stay. The mobile
  // steps in only where phone is undefined: person-lin shows a phone, person-oliver a mobile. An
  // entry whose person isn't found comes back as it is stored.
  const person = see(entities, contact.personId ?? "");
  if (!person) return contact;
  const { name, email, phone = textOf(person.attributes?.mobile) } = person;
  return { ...contact, name, phone, email };
}

function placeOf({ name, notes, attributes = {}, vanAddresses = [] }: StoredEntity) {
  const numberOf = (value: unknown) => (typeof value === "number" ? value : undefined);
  return {
    name,
    notes,
    addresses: vanAddresses,
    lat: numberOf(attributes.lat),
    lng: numberOf(attributes.lng),
    accessNotes: textOf(attributes.access_notes),
  };
}

interface VenueToAdd {
  venue: NewVenue;
  nameOnly?: boolean;
  anyway?: boolean;
}

/**
 * nameOnly lets a venue through without an address, and anyway skips the search for one with a
 * like name. All that was given besides the name goes under attributes, where placeOf looks for
 * the coordinates.
 */
function addVenue({ add, list, newId }: Writer, { now }: Visit, { venue, nameOnly, anyway }: VenueToAdd): string {
  const { name, ...where } = venue;
  if (!name?.trim()) throw new Refusal(422, "The venue needs a name.");
  if (!where.address && !nameOnly) throw new Refusal(422, "Where is it? Add an address.");
  const same = anyway ? undefined : list(entities, { kind: "venue" }).find((other) => isLike(name, other));
  if (same) throw new Refusal(422, `There is a venue called ${same.name} already.`);
  return add(entities, { _id: newId("venue"), kind: "venue", name, attributes: { ...where }, changedAt: now })._id;
}

function addZone({ add, get, newId }: Writer, { now }: Visit, venueId: string, name: string | null): string {
  if (!name?.trim()) throw new Refusal(422, "The zone needs a name.");
  const parentId = get(entities, venueId)._id;
  return add(entities, { _id: newId("zone"), kind: "zone", parentId, name, changedAt: now })._id;
}

/** The zone that a room is kept as; a venue has each only once. */
const zoneFor = (records: Writer, visit: Visit, venueId: string, room: string): string =>
  records.list(entities, { parentId: venueId, kind: "zone" }).find(({ name }) => fold(name) === fold(room))?._id ??
  addZone(records, visit, venueId, room);

/**
 * Sets venue and zone together. The zone is handed to patch even when it is undefined, so that
 * setJobVenue, which passes none, doesn't carry the old venue's zone along.
 */
function moveJob({ get, patch }: Writer, visit: Visit, jobId: string, venueId?: string, zoneId?: string): void {
  refuseUnlessEditsJobs(visit);
  if (venueId) get(entities, venueId);
  // Without a venue, venueId is undefined and differs from the parent of any zone added here, so a
  // job needs a venue before it can have a zone.
  if (zoneId && get(entities, zoneId).parentId !== venueId) throw new Refusal(422, "That zone is at another venue.");
  const job = get(entities, jobId);
  // A change of zone alone keeps the venue, and then the address isn't touched.
  const site = venueId === job.venueId ? {} : siteAfterMove(job, venueId, visit);
  patch(entities, jobId, { venueId, zoneId, ...site, changedAt: visit.now });
}

/** Without a venue, a job keeps the address of its last one until it gets another. */
function siteAfterMove(
  { attributes = {}, venueId: before = "", leftSite }: StoredEntity,
  venueId: string | undefined,
  { see }: Visit,
): Partial<StoredEntity> {
  const { site_address: site, ...others } = attributes;
  // If site_address still equals leftSite, it is the copy made when the last venue was left, and
  // it gives way to the new venue's address. One that was typed in the meantime differs and stays.
  // leftSite is cleared either way.
  if (venueId) return { leftSite: undefined, attributes: leftSite && site === leftSite ? others : attributes };
  // A job with an address of its own needs no copy. Otherwise the old venue's address goes into
  // both site_address and leftSite, so that the next move can tell the copy from a typed one. If
  // that venue has no address, nothing changes.
  const address = ownSiteOf(attributes) ? undefined : addressOf(see(entities, before));
  return address ? { leftSite: address, attributes: { ...attributes, site_address: address } } : {};
}
