import type { OrgRecord } from "../../../src/records/access";
import { table } from "../../engine/table";

/** The business itself: the one record of its table, `"org"`. */
export const org = table<OrgRecord & { _id: string; name: string; address: string }>("org", () => [
  {
    _id: "org",
    name: "Harbour Lane Signs",
    slug: "harbour-lane",
    address: "14 Smidmore Lane, Marrickville NSW 2204",
    settings: { sharedInbox: { on: true }, numbering: { quotes: "job" }, itemsView: "tracker" },
  },
]);
