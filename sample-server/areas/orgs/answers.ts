/*
 * Answers what the organisation is called, who belongs to it and what its roles hear, and lets
 * admins change its settings. The calls for the menu's pages are spread in from `menu-pages`.
 * Changes to settings go through one helper, which checks the role, logs a summary and writes.
 */
import type { OrgRecord } from "../../../src/records/access";
import type { orgsCalls } from "../../../src/server-calls/orgs";
import type { Answers } from "../../engine/answers";
import { Refusal } from "../../engine/refusal";
import type { Visit } from "../../engine/store";
import { menuCalls } from "./menu-pages";
import { staff } from "./staff";
import { org, roles } from "./tables";

export const orgsAnswers: Answers<typeof orgsCalls> = {
  ...menuCalls,

  "orgs:get": (_args, { see }) => {
    // Without a record the answer still has a slug, and its settings are undefined.
    const { slug, settings } = see(org, "org") ?? { slug: "" };
    return { slug, settings };
  },
  "orgs:setItemsView": ({ view }, visit) => changeSettings(visit, "Changed how items show", { itemsView: view }),
  "orgs:setTeamEmail": ({ on }, visit) =>
    changeSettings(visit, `Turned the team's address ${on ? "on" : "off"}`, { sharedInbox: { on } }),
  "orgs:myRole": (_args, { role }) => role,
  "orgs:members": (_args, { list }) =>
    list(staff).map(({ _id: userId, name, email }) => ({ userId, user: { name, email } })),
  "orgs:roles": (_args, { list }) =>
    list(roles).map(({ _id: key, name, hears = "all", briefing = key === "owner" }) => ({
      key,
      name,
      members: list(staff, { roleKey: key }).length,
      hears,
      briefing,
    })),
  "orgs:setRoleHears": ({ role: key, ...change }, { change: write, role }) => {
    if (!role.admin) throw new Refusal(403, "An owner or admin chooses this for everyone.");
    // `key` has been split off above, so only what is to change reaches the role's record.
    write({ summary: "Changed what a role hears" }, ({ patch }) => patch(roles, key, change));
  },
};

/**
 * Merges one level deep: setting `itemsView` keeps `sharedInbox`, but a setting that is given
 * replaces its old value whole.
 */
function changeSettings({ change, role }: Visit, summary: string, settings: OrgRecord["settings"]): void {
  if (!role.admin) throw new Refusal(403, "An owner or admin chooses this for everyone.");
  change({ summary }, ({ get, patch }) =>
    patch(org, "org", { settings: { ...get(org, "org").settings, ...settings } }),
  );
}
