import type { MyRole, OrgRecord } from "@/records/access";
import { answers, mutation, query, text } from "./call";

export const orgsCalls = {
  "orgs:get": query({}, answers<OrgRecord>()),
  "orgs:setItemsView": mutation({ view: text }),
  "orgs:myRole": query({}, answers<MyRole>()),
};
