/*
 * Pins down how a role's members turn into what is open, from single pages and leads up to the
 * flags and functions that `roleAccess` bundles and `accessFor` hands on in part. Roles here carry
 * just the members that a case is about, so the rows also show what an absent one means. The rules
 * keep no state, so the cases can run in any order.
 */
import type { MyRole } from "./access";
import { accessFor, hasPage, isLead, roleAccess } from "./role-pages";

// `off` beats `pages`, and a lead still needs the page in `pages` when that list is there. An
// empty page name is open whatever the role.
it.each<[MyRole | undefined, string, boolean]>([
  [undefined, "jobs", true],
  [undefined, "requests", false],
  [{ pages: ["jobs"], off: ["jobs"] }, "jobs", false],
  [{ pages: ["jobs"] }, "calendar", false],
  [{ off: ["calendar"] }, "calendar", false],
  [{ off: ["calendar"] }, "vans", true],
  [{ off: ["calendar"] }, "", true],
  [{ gallery: true, pages: ["jobs"] }, "gallery", false],
  [{ gallery: true }, "gallery", true],
  [{ admin: true, gallery: false }, "requests", false],
])("role %j, page %s: %s", (role, page, open) => expect(hasPage(role, page)).toBe(open));

// A `gallery` of null falls through to admin or production; false is an answer and stops there.
it.each<[MyRole | null, boolean]>([
  [null, false],
  [{}, false],
  [{ admin: true }, true],
  [{ key: "production", gallery: null }, true],
  [{ key: "production", gallery: false }, false],
  [{ key: "installer", gallery: true }, true],
])("role %j leads: %s", (role, lead) => expect(isLead(role)).toBe(lead));

it("opens only what nearly everybody sees while the role loads", () => {
  // Takes out whatever isn't a boolean, since a function left in `flags` would count as open
  // below.
  const { page, field, tab, mayRemove, mayEdit, role, key, ...flags } = roleAccess(undefined);
  expect([page("jobs"), page("gallery"), field("unit_price"), tab("costs")]).toEqual([true, false, true, true]);
  expect([mayRemove({}), mayEdit("entities:update", "notes")]).toEqual([false, false]);
  // `officeDates` is compared with false without asking for a role first, so it alone is open.
  expect(Object.entries(flags).filter(([, open]) => open)).toEqual([["officeDates", true]]);
});

it("reads a flag that the server leaves out as most roles have it", () => {
  expect(roleAccess({})).toMatchObject({
    loaded: true,
    addFiles: true,
    addPrintFiles: true,
    editJobs: true,
    sharedInbox: true,
    officeDates: true,
    runJobs: false,
    jobFiles: false,
    approveProofs: false,
    prices: false,
    allMail: false,
    manager: false,
  });
});

// Without its own answer, null included, `addPrintFiles` follows `addFiles`.
it.each<[MyRole, Partial<ReturnType<typeof roleAccess>>]>([
  [{ addFiles: false }, { addFiles: false, addPrintFiles: false }],
  [{ addFiles: false, addPrintFiles: null }, { addPrintFiles: false }],
  [
    { addFiles: false, addPrintFiles: true },
    { addFiles: false, addPrintFiles: true },
  ],
  [{ addPrintFiles: false }, { addFiles: true, addPrintFiles: false }],
  [{ key: "production" }, { approveProofs: true, manager: false }],
  [{ key: "production", approveProofs: false }, { approveProofs: false }],
  [{ owner: true }, { manager: true, approveProofs: false }],
])("role %j gives %j", (role, flags) => expect(roleAccess(role)).toMatchObject(flags));

it("tells Home and the menu of a role and of the phone", () =>
  expect(accessFor({ owner: true, pages: ["jobs"] }, { scan: true })).toMatchObject({
    manager: true,
    lead: false,
    prices: false,
    scan: true,
  }));

it("always shows a line's name and the job's team", () => {
  // An empty list closes everything but these two; a missing list would open all.
  const { field, tab } = roleAccess({ itemFields: [], jobTabs: [] });
  expect([field("name"), field("code"), tab("team"), tab("costs")]).toEqual([true, false, true, false]);
});

// The last row needs the check for a `userId`: without it, "user:undefined" would match.
it.each<[MyRole, string, string, boolean]>([
  [{}, "print_file", "user:2", true],
  [{ addFiles: false, userId: "1" }, "site_photo", "user:1", true],
  [{ addFiles: false, userId: "1" }, "site_photo", "user:2", false],
  [{ addFiles: false, userId: "1" }, "print_file", "user:1", false],
  [{ addFiles: false, userId: "1", addPrintFiles: true }, "print_file", "user:1", true],
  [{ addFiles: false }, "site_photo", "user:undefined", false],
])("role %j may take off the %s of %s: %s", (role, fileRole, uploadedBy, may) =>
  expect(roleAccess(role).mayRemove({ role: fileRole, uploadedBy })).toBe(may),
);

// A key counts when it is equal or goes on with a dot, so `notes_forX` fails.
it.each([
  ["entities:update", "attributes.notes_for.production", true],
  ["entities:update", "notes", true],
  ["entities:update", "attributes.notes_forX", false],
  ["entities:update", "name", false],
  ["jobs:setCustomer", "notes", false],
])("without editing jobs, %s of %s: %s", (path, key, may) =>
  expect(roleAccess({ editJobs: false }).mayEdit(path, key)).toBe(may),
);
