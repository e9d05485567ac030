/*
 * Checks what jobView makes of a job for one role: where the crew drives to, which dates are shown
 * and how files are divided. The function is called directly on small made-up jobs, so no screen
 * or server is involved.
 */
import type { EntityDetail } from "@/records/entities";
import type { StoredFile } from "@/records/files";
import type { JobAttributes, JobVenueRef } from "@/records/jobs";
import { jobView } from "./job-view";

/**
 * A role that sees everything; its type also shapes the restricted role further down.
 */
const all = { prices: true, officeDates: true };

/**
 * Everything but the attributes is empty, so that they alone decide the outcome.
 */
const detailOf = (attributes: JobAttributes): EntityDetail => ({
  entity: { _id: "job", kind: "project", name: "Shopfront", attributes },
  related: [],
  threads: [],
  items: [],
  files: [],
  timeline: [],
});

const venue: JobVenueRef = { _id: "venue", name: "Town hall", address: "1 Square" };

// From the strongest source to the weakest. The first row has all three addresses and the install
// address wins; in the second, a lone space counts as no install address, so "3 Site" is used. An
// empty venue name gives way to "the venue".
test.each<[string, JobAttributes, JobVenueRef | null, string?, string?]>([
  [
    "its install address",
    { install_address: "2 Dock\nBay", site: "3 Site" },
    venue,
    "2 Dock\nBay",
    "the install address",
  ],
  ["its own site", { install_address: " ", site: "3 Site" }, venue, "3 Site", "the job site"],
  ["its venue", {}, venue, "1 Square", "Town hall"],
  ["a venue without a name", {}, { ...venue, name: "" }, "1 Square", "the venue"],
  ["nowhere", {}, null, undefined, undefined],
])("the crew drives to %s", (_what, attributes, at, address, words) => {
  // Without an address this expects undefined, not a destination with empty fields.
  expect(jobView(detailOf(attributes), { venue: at }, all).destination).toEqual(address && { address, words });
});

test("dates that a role may not see stay out, also those named after money", () => {
  // All three dates are the same instant, so nothing but their keys can make one of them stay out.
  const detail = detailOf({ due_date: 1.8e12, invoiced_date: 1.8e12, install_date: 1.8e12 });
  const labels = (role: typeof all) => jobView(detail, {}, role).dates.map(({ key }) => key);
  expect(labels(all)).toEqual(["due_date", "install_date", "invoiced_date"]);
  expect(labels({ prices: false, officeDates: false })).toEqual(["install_date"]);
});

test("files are sorted out by what they are for; lines keep their own", () => {
  // Has its bytes unless a case says otherwise, because jobView leaves out files that don't.
  const file = (_id: string, more: Partial<StoredFile>): StoredFile => ({ _id, name: _id, hasBytes: true, ...more });
  const files = [
    file("undated", { role: "site_photo" }),
    file("old", { role: "site_photo", createdAt: 1 }),
    file("new", { role: "completed_photo", createdAt: 2 }),
    file("dock", { role: "loading_dock" }),
    file("proposal", { role: "proposal" }),
    file("plain", {}),
    file("of a line", { itemId: "line" }),
    file("still uploading", { hasBytes: false }),
  ];
  const view = jobView(detailOf({}), { files }, all);
  const names = (kept: StoredFile[]) => kept.map(({ name }) => name);
  // A photo without a date counts as 0, so the order is 2, 1, 0. The line's file and the one still
  // uploading turn up in none of the three lists.
  expect(names(view.photos)).toEqual(["new", "old", "undated"]);
  expect(names(view.installDocuments)).toEqual(["dock"]);
  expect(names(view.ownFiles)).toEqual(["proposal", "plain"]);
});
