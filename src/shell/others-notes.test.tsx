import { alerts, open, settle, tap, type } from "@/testing/phone-user";
import { sampleBusiness } from "@/testing/sample-business";
import { events } from "../../sample-server/areas/calendar/tables";
import { jobDates } from "../../sample-server/areas/job-dates/tables";
import { vehicles } from "../../sample-server/areas/venue-site/vehicles";
import type { Writer } from "../../sample-server/engine/store";

const business = sampleBusiness();

const THEIRS = "Gate code 4711";
const installDay = "jobId=job-1043&id=date-install-1043&kind=install&day=2099-01-05";

test.each<[address: string, label: string | RegExp, colleague: (records: Writer) => unknown]>([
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
])("what a colleague has noted at %s isn't replaced without a question", async (address, label, colleague) => {
  await business.signIn("owner");
  await open(address);
  await settle(1000);
  await type(label, "Bring the ladder");
  business.colleague(colleague);
  await tap("Save");
  await settle(1000);
  expect(alerts()).toEqual([["This has changed meanwhile", expect.stringContaining(THEIRS)]]);
});
