/*
 * Holds the business's own record and the roles that decide what its people may open, see and do.
 * In a role's `access`, `pages` is the full list of what it may open, if it has one, and `off`
 * takes pages away even from that. A switch that is left out doesn't mean the same everywhere:
 * without `runJobs` or `prices` the checks in `roles.ts` refuse, while `editJobs` refuses only
 * when it is `false`.
 */
import type { OrgRecord } from "../../../src/records/access";
import type { Role } from "../../engine/staff";
import { table } from "../../engine/table";

/** The business itself: the one record of its table, `"org"`. */
export const org = table<OrgRecord & Record<"_id" | "name" | "address" | "phone" | "bankAccount", string>>(
  "org",
  () => [
    {
      _id: "org",
      name: "Harbour Lane Signs",
      slug: "harbour-lane",
      address: "14 Smidmore Lane, Marrickville NSW 2204",
      phone: "(02) 5550 1000",
      bankAccount: "BSB 000-000, account 1234 5678",
      settings: { sharedInbox: { on: true }, numbering: { quotes: "job" }, itemsView: "tracker" },
    },
  ],
);

/**
 * Install's `pages` leaves these two out as well, so `mayOpen` says no on both counts. Putting one
 * into that menu takes both steps of `orgs:setRolePage`: adding it to `pages` and dropping it from
 * `off`.
 */
const LEAD_ONLY = ["requests", "gallery"];

/** What everybody reads of a line who makes it or puts it up. */
const TO_MAKE = [
  ...["name", "code", "description", "quantity", "width", "height"],
  ...["sided", "panel_count", "attach_method", "finish", "colour", "status"],
];

/** The pages in the menu belong to the role, and so does what its people see of a job. */
export const roles = table<Role>("role", () => [
  { _id: "owner", name: "Owner", access: { runJobs: true, jobFiles: true, prices: true } },
  {
    _id: "office",
    name: "Office",
    access: { runJobs: true, jobFiles: true, prices: true, gallery: true, allMail: true, approveProofs: false },
  },
  { _id: "design", name: "Design", access: { jobFiles: true, approveProofs: false, officeDates: false } },
  { _id: "production", name: "Production", access: { runJobs: true, jobFiles: true, prices: true } },
  {
    _id: "printing",
    name: "Printing",
    access: {
      jobFiles: true,
      gallery: true,
      off: ["purchases", "analytics", "activity", "companies"],
      jobTabs: ["overview", "items", "printing", "install", "team"],
      itemFields: [...TO_MAKE, "material", "product", "processes"],
      officeDates: false,
    },
  },
  {
    _id: "install",
    name: "Install",
    hears: "installs",
    access: {
      pages: ["jobs", "inbox", "chat", "calendar", "todos", "people", "venues", "vans", "notifications"],
      off: LEAD_ONLY,
      jobTabs: ["overview", "install", "items"],
      itemFields: TO_MAKE,
      jobFiles: true,
      addFiles: false,
      addPrintFiles: false,
      editJobs: false,
      sharedInbox: false,
      officeDates: false,
    },
  },
]);
