/*
 * Answers the calls that list and edit the groups of a job's lines, and the one that puts a line
 * in another group. The groups are an array under item_groups in the job's attributes, and a line
 * points at its group by the key in its own attributes. Creating, renaming and removing go through
 * changeGroups, which checks the role and hands the current array to a function that returns the
 * new one.
 */
import type { ItemGroup } from "../../../src/records/lines";
import type { itemGroupsCalls } from "../../../src/server-calls/item-groups";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit, Writer } from "../../engine/store";
import { entities } from "../entities/tables";
import { refuseUnlessRunsJobs } from "../orgs/roles";

export const itemGroupsAnswers: Answers<typeof itemGroupsCalls> = {
  "itemGroups:list": ({ jobId }, visit) => ({ groups: groupsOf(visit.get(entities, jobId).attributes) }),

  "itemGroups:create": ({ jobId, name }, visit) =>
    changeGroups(visit, jobId, `Added the group ${name}`, (groups, { newId }) => [
      ...groups,
      { key: newId("group"), name: named(name) },
    ]),

  "itemGroups:rename": ({ jobId, groupKey, name }, visit) =>
    changeGroups(visit, jobId, `Renamed a group to ${name}`, (groups) =>
      groups.map((group) => (group.key === groupKey ? { key: groupKey, name: named(name) } : group)),
    ),

  "itemGroups:remove": ({ jobId, groupKey }, visit) =>
    changeGroups(visit, jobId, "Removed a group", (groups) => groups.filter(({ key }) => key !== groupKey)),

  "itemGroups:moveLine": ({ entityId, groupKey }, visit) => {
    refuseUnlessRunsJobs(visit, "to change the lines");
    const { name } = visit.get(entities, entityId);
    visit.change({ entityId, summary: `Moved ${name} to another group` }, ({ get, patch }) => {
      // Read again inside the change, so that the other attributes written back are those of this
      // moment.
      const { attributes } = get(entities, entityId);
      patch(entities, entityId, { attributes: { ...attributes, group_key: groupKey }, changedAt: visit.now });
    });
  },
};

export const groupsOf = (attributes: Record<string, unknown> = {}) => (attributes.item_groups ?? []) as ItemGroup[];

/**
 * Returns the name without the spaces around it, so " Doors " is kept as "Doors". Null, empty and
 * blank names are refused.
 */
function named(name: string | null): string {
  if (!name?.trim()) throw new Refusal(422, "Give the group a name.");
  return name.trim();
}

function changeGroups(
  visit: Visit,
  jobId: string,
  summary: string,
  change: (groups: ItemGroup[], records: Writer) => ItemGroup[],
): void {
  refuseUnlessRunsJobs(visit, "to change the lines");
  // The result isn't used: this is here to refuse a job that can't be found before a change is
  // begun.
  visit.get(entities, jobId);
  visit.change({ entityId: jobId, summary }, (records) => {
    const { attributes = {} } = records.get(entities, jobId);
    const item_groups = change(groupsOf(attributes), records);
    // The other attributes are spread in first, because the job's attributes are written as one
    // value.
    records.patch(entities, jobId, { attributes: { ...attributes, item_groups }, changedAt: visit.now });
  });
}
