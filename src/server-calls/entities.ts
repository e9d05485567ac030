import type { ContactGroup, ContactRow, EntityHit, ExistingMatch, GroupRow } from "@/records/contacts";
import type { EdgeKind, Entity, EntityAttributes, EntityDetail } from "@/records/entities";
import type { DatedJob, InstallContact, JobCard, JobScope, JobVenueRef, PlaceJob } from "@/records/jobs";
import type { MapPlace, NewVenue, Venue, VenueFinds, VenueListEntry, Zone } from "@/records/venues";
import { answers, flag, listOf, mutation, nullable, number, oneOf, optional, query, record, text } from "./call";

const edgeKind = oneOf<EdgeKind>("works_at", "belongs_to", "end_client", "bill_to");
const contactKind = oneOf("company", "person");

/** True on what a person changes by hand: the server doesn't undo it from mail that it reads later. */
const userEdit = optional(flag);

export const entitiesCalls = {
  /** A record with everything around it; null once it is gone. */
  "entities:getDetail": query({ entityId: text }, answers<EntityDetail | null>()),
  "entities:get": query({ entityId: text }, answers<Entity | null>()),
  /** Changes the named fields alone; null clears one, and of the attributes only the named keys change. */
  "entities:update": mutation({
    entityId: text,
    name: optional(nullable(text)),
    notes: optional(nullable(text)),
    stage: optional(text),
    tags: optional(listOf(text)),
    phone: optional(nullable(text)),
    email: optional(nullable(text)),
    domain: optional(nullable(text)),
    attributes: optional(record<EntityAttributes>()),
    userEdit,
  }),
  /** Answers the new record's id, or with `onlyIfNew` that of one like it. */
  "entities:create": mutation(
    {
      kind: contactKind,
      name: text,
      email: optional(text),
      phone: optional(text),
      domain: optional(text),
      tags: optional(listOf(text)),
      /** The company that a new person works at. */
      parentId: optional(text),
      onlyIfNew: optional(flag),
      userEdit,
    },
    answers<string>(),
  ),
  "entities:archive": mutation({ entityId: text, userEdit }),
  "entities:unarchive": mutation({ entityId: text }),
  "entities:link": mutation({ fromId: text, toId: text, kind: edgeKind, userEdit }),
  "entities:unlink": mutation({ edgeId: text, userEdit }),

  /** Without arguments, the open jobs. */
  "entities:jobCards": query(
    {
      search: optional(text),
      scope: optional(oneOf<JobScope>("jobs", "quotes")),
      stage: optional(text),
      includeArchived: optional(flag),
      limit: optional(number),
    },
    answers<JobCard[]>(),
  ),
  "entities:jobStageCounts": query({}, answers<Record<string, number>>()),
  /** The jobs with a date between the two instants. */
  "entities:listWithParents": query(
    {
      kind: oneOf("project"),
      datedFrom: number,
      datedTo: number,
      limit: number,
      openOnly: flag,
    },
    answers<DatedJob[]>(),
  ),
  "entities:installContacts": query({ jobId: text }, answers<InstallContact[]>()),

  /** Records that match the text or come near it. */
  "entities:find": query({ text, kind: text, limit: number, recent: optional(flag) }, answers<EntityHit[]>()),
  /** Records that match the text; an empty text with `recent` gives the ones used lately. */
  "entities:search": query({ text, kind: text, limit: number, recent: optional(flag) }, answers<EntityHit[]>()),
  "entities:recentCompanies": query({ limit: number }, answers<EntityHit[]>()),
  "entities:peopleAt": query({ companyId: text }, answers<EntityHit[]>()),
  "entities:findExisting": query(
    { kind: contactKind, name: text, email: optional(text), domain: optional(text) },
    answers<ExistingMatch | null>(),
  ),
  /** Contacts as a table: `total` counts every match, `rows` holds at most `limit`. */
  "entities:table": query(
    {
      kind: contactKind,
      search: optional(text),
      role: optional(oneOf("customer", "supplier")),
      includeArchived: optional(flag),
      sort: optional(oneOf("name")),
      dir: optional(oneOf("asc", "desc")),
      limit: number,
    },
    answers<{ rows: ContactRow[]; total: number }>(),
  ),

  "entities:groups": query({}, answers<GroupRow[]>()),
  "entities:group": query({ groupId: text }, answers<ContactGroup | null>()),
  /** Without `groupId` a new group; what isn't sent stays as it is. */
  "entities:saveGroup": mutation({
    groupId: optional(text),
    name: optional(nullable(text)),
    notes: optional(nullable(text)),
  }),
  "entities:addToGroup": mutation({ groupId: text, memberId: text }),
  "entities:removeFromGroup": mutation({ groupId: text, memberId: text }),

  "entities:venues": query({ text: optional(text) }, answers<VenueListEntry[]>()),
  "entities:venue": query({ venueId: text }, answers<Venue | null>()),
  "entities:zone": query({ zoneId: text }, answers<Zone | null>()),
  "entities:jobsAtVenue": query({ venueId: text }, answers<PlaceJob[]>()),
  "entities:jobsAtZone": query({ zoneId: text }, answers<PlaceJob[]>()),
  "entities:findVenues": query({ text: optional(text), limit: number }, answers<VenueFinds>()),
  "entities:lookupVenuePlaces": query({ text }, answers<MapPlace[]>()),
  "entities:createVenue": mutation(
    {
      name: text,
      address: optional(text),
      lat: optional(number),
      lng: optional(number),
      nameOnly: optional(flag),
      /** Also when there is a venue of a like name. */
      anyway: optional(flag),
    },
    answers<string>(),
  ),
  "entities:createZone": mutation({ venueId: text, name: nullable(text) }),
  /** Refused while jobs are in it. */
  "entities:removeZone": mutation({ zoneId: text }),
  /** Adds a person on file or a new one, says what a contact looks after, or takes one off. Answers the entry's id. */
  "entities:setVenueContact": mutation(
    {
      venueId: text,
      personId: optional(text),
      name: optional(text),
      email: optional(text),
      phone: optional(text),
      contactId: optional(text),
      role: optional(nullable(text)),
      remove: optional(flag),
    },
    answers<string>(),
  ),

  "entities:jobVenue": query({ jobId: text }, answers<JobVenueRef | null>()),
  /** Puts a job at a `VenueChoice`. */
  "entities:setJobPlace": mutation({
    jobId: text,
    venueId: optional(text),
    zoneId: optional(text),
    room: optional(text),
    newVenue: optional(record<NewVenue>()),
    nameOnly: optional(flag),
    anyway: optional(flag),
  }),
  "entities:setJobVenue": mutation({ jobId: text, venueId: nullable(text) }),
  "entities:setJobZone": mutation({ jobId: text, zoneId: nullable(text) }),
};
