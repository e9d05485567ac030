import type { MyRole, OrgRecord } from "@/records/access";
import { answers, flag, mutation, query, text } from "./call";

export const orgsCalls = {
  "orgs:get": query({}, answers<OrgRecord>()),
  /** Whether mail from anybody to the team's address arrives. */
  "orgs:setTeamEmail": mutation({ on: flag }),
  "orgs:setItemsView": mutation({ view: text }),
  "orgs:myRole": query({}, answers<MyRole>()),
};
