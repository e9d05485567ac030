import type { Staff } from "../../engine/staff";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";

/** The four that sign in; `owner`, `office`, `printer` and `installer` also name them for tests and `npm run look`. */
export const STAFF_KEYS = ["owner", "office", "printer", "installer"] as const;
export type StaffKey = (typeof STAFF_KEYS)[number];

const LEAD_ONLY = ["requests", "gallery"];

export const staff = table<Staff>("user", () => [
  {
    _id: "owner",
    name: "Grace Okafor",
    email: "grace@harbourlanesigns.example",
    phone: "0400 000 101",
    job: "Owner",
    role: { key: "owner", owner: true, admin: true, runJobs: true, jobFiles: true, prices: true, allMail: true },
  },
  {
    _id: "office",
    name: "Tom Whitfield",
    email: "tom@harbourlanesigns.example",
    phone: "0400 000 102",
    job: "Office",
    role: { key: "office", runJobs: true, jobFiles: true, prices: true, gallery: true, approveProofs: false },
  },
  {
    _id: "printer",
    name: "Mei Tanaka",
    email: "mei@harbourlanesigns.example",
    phone: "0400 000 103",
    job: "Printer",
    role: {
      key: "production",
      jobFiles: true,
      off: ["purchases", "analytics", "activity", "companies"],
      jobTabs: ["overview", "items", "printing", "install", "team"],
      itemFields: [
        ...["name", "code", "description", "quantity", "width", "height"],
        ...["material", "product", "processes", "status"],
      ],
      officeDates: false,
    },
  },
  {
    _id: "installer",
    name: "Dan Kowalski-Featherstonehaugh",
    email: "dan@harbourlanesigns.example",
    job: "Installer",
    role: {
      key: "install",
      pages: ["jobs", "inbox", "chat", "calendar", "todos", "people", "venues", "vans", "notifications"],
      off: LEAD_ONLY,
      jobTabs: ["overview", "install", "items"],
      itemFields: ["name", "code", "description", "quantity", "width", "height", "status"],
      jobFiles: true,
      addFiles: false,
      addPrintFiles: false,
      editJobs: false,
      sharedInbox: false,
      officeDates: false,
    },
  },
]);

export const nameOf = (staffId = "", { see }: Visit): string => see(staff, staffId)?.name ?? "Somebody who has left";
