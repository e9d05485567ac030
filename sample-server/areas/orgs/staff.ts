/*
 * Fills the `user` table with the people of the sample business, and finds the name for a staff
 * id. Those who sign in and their colleagues end up in the same table. Each points by `roleKey` at
 * a record of `roles`: `officeStaff` follows it to see who runs jobs, and the menu pages count a
 * role's members by it.
 */
import type { Staff } from "../../engine/staff";
import type { Visit } from "../../engine/store";
import { table } from "../../engine/table";

/** The assistant stands among them wherever people are named. */
export const ASSISTANT_ID = "zovri";

/** The four that sign in; `owner`, `office`, `printer` and `installer` also name them for tests and `npm run look`. */
export const STAFF_KEYS = ["owner", "office", "printer", "installer"] as const;
/**
 * Derived from the list above, so a new key there is at once allowed as an `_id` in `SIGN_IN`.
 */
export type StaffKey = (typeof STAFF_KEYS)[number];

/**
 * The id of a person isn't the id of the role: `printer` has the role `printing`, and `installer`
 * has `install`.
 */
const SIGN_IN: (Staff & { _id: StaffKey })[] = [
  {
    _id: "owner",
    name: "Grace Okafor",
    email: "grace@harbourlanesigns.example",
    phone: "0400 000 101",
    job: "Owner",
    position: "management",
    roleKey: "owner",
    own: { owner: true, admin: true, allMail: true },
  },
  {
    _id: "office",
    name: "Tom Whitfield",
    email: "tom@harbourlanesigns.example",
    phone: "0400 000 102",
    job: "Office",
    position: "management",
    roleKey: "office",
  },
  {
    _id: "printer",
    name: "Mei Tanaka",
    email: "mei@harbourlanesigns.example",
    phone: "0400 000 103",
    job: "Printer",
    position: "printer",
    roleKey: "printing",
  },
  {
    _id: "installer",
    name: "Dan Kowalski-Featherstonehaugh",
    email: "dan@harbourlanesigns.example",
    job: "Installer",
    position: "install",
    roleKey: "install",
  },
];

/** They are on jobs, in chats and in lists, and never sign in. Two share a first name. */
const COLLEAGUES: Omit<Staff, "email">[] = [
  { _id: "lachlan-davies", name: "Lachlan Davies", job: "Sales", position: "management", roleKey: "office" },
  { _id: "sofia", name: "Sofia Marino", job: "Accounts", position: "management", roleKey: "office" },
  { _id: "priyanka", name: "Priyanka Rao", job: "Designer", position: "production", roleKey: "design" },
  { _id: "thuha", name: "Nguyễn Thị Thu Hà", job: "Designer", position: "production", roleKey: "design" },
  { _id: "lachlan", name: "Lachlan O'Brien", job: "Workshop", position: "production", roleKey: "production" },
  { _id: "ali", name: "Ali", job: "Apprentice", position: "printer", roleKey: "printing" },
  { _id: "hamish", name: "Hamish McAllister", job: "Installer", position: "install", roleKey: "install" },
  { _id: "tevita", name: "Tevita Fonoti", job: "Installer", position: "install", roleKey: "install" },
];

/**
 * Colleagues get their email from their `_id`, so an id has to be fit to stand before the @.
 */
export const staff = table<Staff>("user", () => [
  ...SIGN_IN,
  ...COLLEAGUES.map((person) => ({ ...person, email: `${person._id}@harbourlanesigns.example` })),
]);

/**
 * The table is asked first. The assistant has no row in it and is recognised by id, and any other
 * id without a row is taken for somebody who has left.
 */
export const nameOf = (staffId = "", { see }: Visit): string =>
  see(staff, staffId)?.name ?? (staffId === ASSISTANT_ID ? "Zovri" : "Somebody who has left");
