/*
 * Answers the calls that list, open and save groups and change who is in them. A group is an
 * entity of kind "group" that holds its members' ids in memberIds. Adding and removing both go
 * through setMembers and differ only in the function that makes the new list of ids.
 */
import type { entitiesCalls } from "../../../src/server-calls/entities";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { entities } from "./tables";

/** Companies or people that belong together. */
export const groupCalls = {
  "entities:groups": (_args, { list }) =>
    list(entities, { kind: "group" }).map(({ _id, name, notes, memberIds = [] }) => ({
      _id,
      name,
      notes,
      members: memberIds.length,
    })),

  "entities:group": ({ groupId }, { see }) => {
    const group = see(entities, groupId);
    // An id that belongs to another kind of record is answered like one that isn't found.
    if (group?.kind !== "group") return null;
    // Members that see doesn't give are skipped, so there can be fewer here than the number in the
    // list of groups, which counts the ids.
    const members = (group.memberIds ?? []).flatMap((id) => see(entities, id) ?? []);
    return {
      name: group.name,
      notes: group.notes,
      memberKind: group.attributes?.member_kind === "person" ? "person" : undefined,
      members: members.map(({ _id, name, kind }) => ({ _id, name, kind })),
    };
  },

  "entities:saveGroup": ({ groupId, ...members }, { change, now }) => {
    const { name } = members;
    // A new group must have a name. For one on file, null is refused, but a call without a name is
    // fine and leaves the old one.
    if (groupId ? name === null : !name) throw new Refusal(422, "The group needs a name.");
    // Notes that aren't in the call stay out of the patch, whereas null goes into it as undefined.
    const saved = { ...(name && { name }), ...("notes" in members && { notes: members.notes ?? undefined }) };
    change({ entityId: groupId, summary: `Saved the group ${name ?? ""}`.trim() }, ({ add, patch, newId }) =>
      groupId
        ? patch(entities, groupId, { ...saved, changedAt: now })
        : add(entities, { name: "", ...saved, _id: newId("group"), kind: "group", changedAt: now }),
    );
  },

  "entities:addToGroup": ({ groupId, memberId }, visit) =>
    setMembers(visit, groupId, memberId, (ids) => [...ids.filter((id) => id !== memberId), memberId]),

  "entities:removeFromGroup": ({ groupId, memberId }, visit) =>
    setMembers(visit, groupId, memberId, (ids) => ids.filter((id) => id !== memberId)),
} satisfies Partial<Answers<typeof entitiesCalls>>;

/**
 * The first lookups give the names for the summary; the ids are read again inside the change, from
 * the records it works on. Adding somebody who is already in the group moves them to the end
 * instead of listing them twice: b added to a, b, c gives a, c, b.
 */
function setMembers(visit: Visit, groupId: string, memberId: string, next: (ids: string[]) => string[]): void {
  const [group, member] = [visit.get(entities, groupId), visit.get(entities, memberId)];
  visit.change({ entityId: groupId, summary: `Changed who is in ${group.name}: ${member.name}` }, ({ get, patch }) =>
    patch(entities, groupId, { memberIds: next(get(entities, groupId).memberIds ?? []), changedAt: visit.now }),
  );
}
