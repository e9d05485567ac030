import type { MyRole, OrgRecord } from "@/records/access";
import { answers, query } from "./call";

export const orgsCalls = {
  "orgs:get": query({}, answers<OrgRecord>()),
  "orgs:myRole": query({}, answers<MyRole>()),
};
