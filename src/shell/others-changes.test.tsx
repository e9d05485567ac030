import { screen } from "expo-router/testing-library";
import { lastInstallParts } from "@/job-page/last-picked";
import type { MutationPath } from "@/server-calls/all-calls";
import { alerts, open, settle, tap, type, user } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { events } from "../../sample-server/areas/calendar/tables";
import { entities } from "../../sample-server/areas/entities/tables";
import { jobDates } from "../../sample-server/areas/job-dates/tables";
import { vehicles } from "../../sample-server/areas/venue-site/vehicles";
import { askAs } from "../../sample-server/ask-as";
import type { Writer } from "../../sample-server/engine/store";

const business = sampleBusiness();

const THEIRS = "Gate code 4711";
const installDay = "jobId=job-1043&id=date-install-1043&kind=install&day=2099-01-05";

const noteGettingIn =
  (id: string) =>
  ({ get, patch }: Writer) =>
    patch(entities, id, { attributes: { ...get(entities, id).attributes, access_notes: THEIRS } });

test.each<[address: string, label: string | RegExp, colleague: (records: Writer) => unknown, row?: RegExp]>([
  ["/vans/edit?id=vehicle-hire", "Notes", ({ patch }) => patch(vehicles, "vehicle-hire", { notes: THEIRS })],
  [
    `/install-day?${installDay}`,
    "Note for the day (optional)",
    ({ patch }) => patch(jobDates, "date-install-1043", { note: THEIRS }),
  ],
  [
    "/job-date?jobId=job-1043&id=date-event-1043&kind=event&day=2099-01-05",
    /^Note/,
    ({ patch }) => patch(jobDates, "date-event-1043", { note: THEIRS }),
  ],
  ["/calendar-event?id=event-2", "Notes", ({ patch }) => patch(events, "event-2", { description: THEIRS })],
  ["/venues/venue-wharfside", /^Anything else/, noteGettingIn("venue-wharfside"), /^For the crew/],
  ["/venues/zone?id=zone-hall-a", /^Which gate/, noteGettingIn("zone-hall-a"), /^Getting in/],
])(
  "what a colleague has noted at %s isn't replaced without a question",
  async (address, label, colleague, ...[row]) => {
    await business.signIn("owner");
    await open(address);
    await settle(1000);
    if (row) await tap(row);
    await type(label, "Bring the ladder");
    business.colleague(colleague);
    await tap("Save");
    await settle(1000);
    expect(alerts()).toEqual([["This has changed meanwhile", expect.stringContaining(THEIRS)]]);
  },
);

interface TakenOff {
  what: string;
  page: string;
  taps: [row: string | RegExp, off: string | RegExp];
  meanwhile: [path: MutationPath, args: object];
  now: string | RegExp;
}

test.each<TakenOff>([
  {
    what: "install contact",
    page: "job-1043?tab=install",
    taps: [/^Priya Raman, Meets the van/, "Take off as the install contact"],
    meanwhile: ["entities:update", { entityId: "job-1043", attributes: { install_contact_1_id: "person-minh" } }],
    now: /^Minh Nguyen, Meets the van/,
  },
  {
    what: "venue",
    page: "job-1043?tab=install",
    taps: [/^Venue, Wharfside/, "Take the venue off this job"],
    meanwhile: ["entities:setJobVenue", { jobId: "job-1043", venueId: "venue-ellery" }],
    now: /^Venue, The Ellery Hotel/,
  },
  {
    what: "zone",
    page: "job-1043?tab=install",
    taps: ["Zone, Hall A", "Not in a zone"],
    meanwhile: ["entities:setJobZone", { jobId: "job-1043", zoneId: "zone-hall-b" }],
    now: "Zone, Hall B",
  },
  {
    what: "customer",
    page: "job-1043?tab=money",
    taps: ["Change customer", "Take off as the customer"],
    meanwhile: ["jobs:setCustomer", { entityId: "job-1043", customerId: "company-luna" }],
    now: /^Customer, Luna Dental/,
  },
  {
    what: "payer",
    page: "job-1045?tab=money",
    taps: ["Change who pays", /^Metrobuild Constructions pays, /],
    meanwhile: ["jobs:setPayer", { entityId: "job-1045", payerId: "company-luna" }],
    now: /^Who pays, Luna Dental/,
  },
])("a $what that somebody else has just picked isn't taken off", async ({ page, taps: [row, off], meanwhile, now }) => {
  await business.signIn("office");
  lastInstallParts.set("job-1043", "site");
  await open(`/jobs/${page}`);
  await settle(1000);
  await tap(row);
  await askAs("owner", business.server).save(...meanwhile);
  user.answers = ["Take off", "Take it off", "Metrobuild Constructions pays"];
  await tap(off);
  await settle(1000);
  expect(alerts().at(-1)).toEqual(["That didn't save", expect.stringMatching(/changed meanwhile. Look at it again.$/)]);
  expect(screen.getByLabelText(now)).toBeVisible();
});
