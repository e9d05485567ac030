import type { MyRole, OrgRecord, OrgRole } from "@/records/access";
import type { OrgMember } from "@/records/staff";
import { answers, flag, mutation, query, text } from "./call";

export const orgsCalls = {
  "orgs:get": query({}, answers<OrgRecord>()),
  /** Whether mail from anybody to the team's address arrives. */
  "orgs:setTeamEmail": mutation({ on: flag }),
  "orgs:setItemsView": mutation({ view: text }),
  "orgs:myRole": query({}, answers<MyRole>()),
  "orgs:members": query({}, answers<OrgMember[]>()),
  /** In the business's order. */
  "orgs:roles": query({}, answers<OrgRole[]>()),
};
