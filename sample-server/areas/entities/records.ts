/*
 * Answers the calls that work on a record of whatever kind: reading it, reading it with all that
 * surrounds it, changing, archiving, linking and unlinking it. The two reads go through visit.see
 * and answer null when it gives nothing, while the writes fetch with visit.get and do their work
 * inside visit.change, under a one-line summary. An update and a change of status both call
 * watchDates before the write and the function it returned after it. Several links and all the
 * parts of a detail are worked out on reading, from parentId and from venue contacts, so they
 * aren't stored twice.
 */
import type { EntityAttributes, EntityDetail, JobChange, RelatedEntity } from "../../../src/records/entities";
import { jobStage } from "../../../src/records/status-words";
import type { ArgsOf } from "../../../src/server-calls/all-calls";
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { filled } from "../../engine/filled";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { filedFiles } from "../files/tables";
import { threadsWith } from "../inbox/mail-with";
import { watchDates } from "../job-dates/moved-dates";
import { followName } from "../jobs/contacts";
import { moveJob } from "../jobs/moving";
import { linesOf } from "../lines/job-lines";
import { keepInOrderOfIds } from "../lines/order";
import { refuseUnlessRunsJobs } from "../orgs/roles";
import { followLine } from "../routes/line-material";
import { history } from "../timeline/tables";
import { asSent } from "./as-sent";
import { ATTRIBUTE_DEFS } from "./attribute-defs";
import type { StoredEntity } from "./rows";
import { entities, hiddenKeys, jobOf, links } from "./tables";
import { whatChanged } from "./what-changed";

/** The calls on any record, whatever its kind. */
export const recordCalls = {
  "entities:getDetail": ({ entityId }, visit) => {
    const entity = visit.see(entities, entityId);
    return entity ? detailOf(entity, visit) : null;
  },

  "entities:get": ({ entityId }, visit) => {
    const entity = visit.see(entities, entityId);
    return entity ? asSent(entity, visit) : null;
  },

  "entities:update": ({ entityId, userEdit: _userEdit, attributes, ...members }, visit) => {
    // Read before anything is written, so the role check, the summary and the lookup of neighbours
    // all rest on the record as it was.
    const old = visit.get(entities, entityId);
    // Comes before the checks on content, so somebody who may not edit gets the 403 even when the
    // values are wrong as well. userEdit has been taken out of the members by now; otherwise it
    // would count as a key that the role wants to change.
    refuseWhatRoleMayNot(visit, old, { ...members, attributes });
    // A name that is left out passes, but one that is sent must have more than spaces in it: null
    // and "  " are both refused.
    if ("name" in members && !members.name?.trim()) throw new Refusal(422, "It needs a name.");
    if (old.kind === "project" && members.stage && !jobStage(members.stage))
      throw new Refusal(422, `There is no stage "${members.stage}".`);
    const cleared = filled(members);

    // The watch has to span the write, so it starts here and ends with the call after the change.
    // A refusal thrown out of the change skips that call.
    const tellOfMoves = watchDates(entityId, visit);
    // Members and attributes are laid into one flat object for the summary; if both had the same
    // key, the attribute would win.
    visit.change({ entityId, summary: whatChanged(old, { ...members, ...attributes }) }, (records) => {
      // A code that is null or empty is being cleared and can't clash, so it skips the check. This
      // stands before the first write of the change.
      if (attributes?.item_code) refuseTakenCode(records, old, String(attributes.item_code));
      if (old.kind === "project" && members.stage) moveJob(entityId, members.stage, visit, records);
      // Read again, after moveJob, so that the merge below starts from whatever moveJob may have
      // left on this record and doesn't put older attributes back.
      const before = records.get(entities, entityId);
      // Attributes are written as one merged object. When the call has none, the key stays out of
      // the patch and the stored ones aren't touched.
      records.patch(entities, entityId, {
        ...cleared,
        ...(attributes && { attributes: merge(before.attributes, attributes) }),
        changedAt: visit.now,
      });
      // This and followName get the record from before the patch, because the stored one already
      // holds the new values.
      followLine(records, visit, before);
      if (members.name) followName(before, members.name, records);
      // Tests for the key and not for its value, so clearing a code with null puts the lines in
      // order again too.
      if (attributes && "item_code" in attributes && old.parentId) keepInOrderOfIds(records, visit, old.parentId);
    });
    tellOfMoves();
  },

  "entities:archive": ({ entityId }, visit) => setStatus(visit, entityId, "archived", "Archived"),
  "entities:unarchive": ({ entityId }, visit) => setStatus(visit, entityId, undefined, "Brought back"),

  "entities:link": ({ fromId, toId, kind }, visit) => {
    const [from, to] = [visit.get(entities, fromId), visit.get(entities, toId)];
    visit.change({ entityId: toId, summary: `Linked ${from.name} and ${to.name}` }, ({ list, add }) => {
      // The same pair, in the same direction and of the same kind, is stored once. The reverse
      // direction or another kind counts as a link of its own.
      if (list(links, { fromId, toId, kind }).length === 0) add(links, { fromId, toId, kind });
    });
  },

  "entities:unlink": ({ edgeId }, visit) => {
    // Only stored links can be taken off. The edges that relatedTo makes up, with ids such as
    // `under-…`, have no row in this table.
    const link = visit.get(links, edgeId);
    const [from, to] = [visit.get(entities, link.fromId), visit.get(entities, link.toId)];
    visit.change({ entityId: to._id, summary: `Took ${from.name} off ${to.name}` }, ({ remove }) =>
      remove(links, edgeId),
    );
  },
} satisfies Partial<Answers<typeof entitiesCalls>>;

function detailOf(entity: StoredEntity, visit: Visit): EntityDetail {
  const { see, list } = visit;
  // For a job these are its lines; for a line they are its parts, since both are of kind "item"
  // and differ only in what they stand under.
  const items = list(entities, { parentId: entity._id, kind: "item" });
  const parts = items.map((line) => [line._id, linesOf(line._id, visit)] as const);
  const parent = entity.parentId ? see(entities, entity.parentId) : undefined;
  // The timeline covers the record and two levels below it. A job with two lines, one of them in
  // three parts, gathers the history of 1 + 2 + 3 = 6 ids.
  const ids = [entity._id, ...items.map(({ _id }) => _id), ...parts.flatMap(([, of]) => of.map(({ _id }) => _id))];
  // A parent is sent whole only for a project; a part gets just the id and name of its line, in
  // partOf. Lines without parts have no key in `parts`, so a reader must expect undefined there.
  // Threads and timeline run from the newest to the oldest.
  return {
    entity: asSent(entity, visit),
    parent: entity.kind === "project" && parent ? asSent(parent, visit) : undefined,
    related: relatedTo(entity, visit),
    threads: threadsWith(entity, visit)
      .map(({ _id, subject, summary, lastMessageAt }) => ({ _id, subject, summary, lastMessageAt }))
      .sort((a, b) => b.lastMessageAt - a.lastMessageAt),
    items: items.map((item) => asSent(item, visit)),
    parts: Object.fromEntries(
      parts.filter(([, of]) => of.length).map(([id, of]) => [id, of.map((part) => asSent(part, visit))]),
    ),
    partOf: entity.kind === "item" && parent?.kind === "item" ? { _id: parent._id, name: parent.name } : undefined,
    attributeDefs: ATTRIBUTE_DEFS[entity.kind] ?? [],
    files: list(filedFiles, { filedOn: entity._id }).map(({ _id, name, _creationTime }) => ({
      _id,
      name,
      _creationTime,
    })),
    timeline: ids.flatMap((entityId) => list(history, { entityId }).map(asJobChange)).sort((a, b) => b.at - a.at),
  };
}

const asJobChange = ({ _id, summary, at, by }: { _id: string; summary: string; at: number; by: { name?: string } }) =>
  ({ _id, summary, at, actorRef: { name: by.name } }) satisfies JobChange;

/** The links that people made, and those that follow from where a record stands: its customer, its job, its jobs, its venues. */
function relatedTo(record: StoredEntity, visit: Visit): RelatedEntity[] {
  const { _id, parentId, kind } = record;
  const { see, list } = visit;
  // Gives a list of one or none, so that flatMap drops a link whose other end the visit can't see.
  // Only the id and kind of the edge are passed on, not the stored row's two ends.
  const entry = (direction: "in" | "out", edge: RelatedEntity["edge"], otherId: string) => {
    const other = see(entities, otherId);
    return other ? [{ direction, edge: { _id: edge._id, kind: edge.kind }, entity: asSent(other, visit) }] : [];
  };
  // The contact is kept on the venue and not on the person, so every venue has to be looked
  // through. A venue that names the person twice still comes up once.
  const asksThem = kind === "person" ? list(entities, { kind: "venue" }).filter(isAskedAt(_id)) : [];
  // A part belongs to its line's job, too.
  const job = jobOf(record, visit);
  // A line's parent is its job, so the two ids agree. A part's parent is its line, so they differ,
  // and the part gets a second edge that leads straight to the job.
  const isPart = kind === "item" && job._id !== parentId;
  // Lines and parts are left out because detailOf sends them under `items` and `parts`.
  const under = kind === "project" ? [] : list(entities, { parentId: _id }).filter((child) => child.kind !== "item");
  // Edges that aren't stored get an id built from the records' own ids, so it stays the same from
  // one read to the next. A child and its parent both call their edge `under-` and the child's id.
  // Nothing is merged: a record that is also linked by hand appears twice.
  return [
    ...list(links, { fromId: _id }).flatMap((link) => entry("out", link, link.toId)),
    ...list(links, { toId: _id }).flatMap((link) => entry("in", link, link.fromId)),
    ...asksThem.flatMap((venue) => entry("out", { _id: `asked-at-${venue._id}`, kind: "belongs_to" }, venue._id)),
    ...(parentId ? entry("out", { _id: `under-${_id}`, kind: "belongs_to" }, parentId) : []),
    ...(isPart ? entry("out", { _id: `job-of-${_id}`, kind: "belongs_to" }, job._id) : []),
    ...under.flatMap((child) => entry("in", { _id: `under-${child._id}`, kind: "belongs_to" }, child._id)),
  ];
}

const isAskedAt =
  (id: string) =>
  ({ contacts = [] }: StoredEntity) =>
    contacts.some(({ personId }) => personId === id);

/** Sets the named keys and leaves the others; null clears one. */
function merge(old: EntityAttributes = {}, changes: EntityAttributes): EntityAttributes {
  // From {a: 1, b: 2} and {b: null, c: 3} comes {a: 1, c: 3}. Only null removes a key; 0, false
  // and "" are kept as values.
  return Object.fromEntries(Object.entries({ ...old, ...changes }).filter(([, value]) => value !== null));
}

/** What every role may change: notes for the crew. */
const FOR_EVERYBODY = ["notes", "install_notes", "access_notes", "notes_for"];

/**
 * Refuses the whole call if a single key is out of bounds, so nothing is half saved. Only an
 * explicit editJobs of false limits a role to the notes: it may send `notes` alone, but not
 * `notes` with `stage`. Attributes hidden from the role are refused even where it may edit jobs.
 */
function refuseWhatRoleMayNot(
  { role }: Visit,
  { kind }: StoredEntity,
  { attributes = {}, ...members }: Partial<ArgsOf<"entities:update">>,
): void {
  const keys = Object.keys(attributes);
  const isHidden = hiddenKeys(role, kind);
  const mayEdit =
    role.editJobs !== false || [...Object.keys(members), ...keys].every((key) => FOR_EVERYBODY.includes(key));
  if (!mayEdit || keys.some(isHidden)) throw new Refusal(403, "Ask the office to change this.");
}

function refuseTakenCode({ list }: Writer, line: StoredEntity, code: string): void {
  // Looks only under the same parent, and passes over the line itself and archived ones, whose
  // codes are free again. Codes are compared as text, so “1” and “01” are two different IDs.
  const other = list(entities, { parentId: line.parentId }).find(
    ({ _id, attributes, status }) => _id !== line._id && status !== "archived" && attributes?.item_code === code,
  );
  if (other) throw new Refusal(422, `“${code}” is already the ID of ${other.name} on this job.`);
}

/**
 * Archiving and bringing back differ only in the status and the verb; undefined stands for a
 * record that is in use. Projects ask for the right to run jobs before anything is watched or
 * written.
 */
function setStatus(visit: Visit, entityId: string, status: string | undefined, verb: string): void {
  const { kind, name } = visit.get(entities, entityId);
  if (kind === "project") refuseUnlessRunsJobs(visit, "to archive jobs");
  const tellOfMoves = watchDates(entityId, visit);
  visit.change({ entityId, summary: `${verb} ${name}`, kind: "status" }, ({ patch }) =>
    patch(entities, entityId, { status, changedAt: visit.now }),
  );
  tellOfMoves();
}
