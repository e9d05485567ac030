import type { MyRole, OrgRecord, OrgRole } from "@/records/access";
import type { MenuPages } from "@/records/menu-pages";
import type { OrgMember } from "@/records/staff";
import { answers, flag, mutation, optional, query, text } from "./call";

export const orgsCalls = {
  "orgs:get": query({}, answers<OrgRecord>()),
  /** Whether mail from anybody to the team's address arrives. */
  "orgs:setTeamEmail": mutation({ on: flag }),
  "orgs:setItemsView": mutation({ view: text }),
  "orgs:myRole": query({}, answers<MyRole>()),
  "orgs:members": query({}, answers<OrgMember[]>()),
  /** In the business's order. */
  "orgs:roles": query({}, answers<OrgRole[]>()),
  /** For owners and admins, who choose them. */
  "orgs:menuPages": query({}, answers<MenuPages>()),
  /** Switches a page on or off for everyone. */
  "orgs:setMenuPage": mutation({ page: text, on: flag }),
  /** Puts a page into a role's menu, or takes it off. */
  "orgs:setRolePage": mutation({ page: text, role: text, on: flag }),
  /** How much a role's people are told of their jobs, or whether they get the briefing. */
  "orgs:setRoleHears": mutation({ role: text, hears: optional(text), briefing: optional(flag) }),
};
