/*
 * Follows one job date through the sharing schedule of a person as it is added, moved and given to
 * somebody else. Each step builds on the one before, so their order matters.
 */
import { parseISO } from "date-fns/parseISO";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

afterEach(() => jest.useRealTimers());

test("a phone is wanted on the sites of its user's jobs, and on a day off that has one of them", async () => {
  const [saturday, monday] = ["2031-03-08", "2031-03-10"];
  // The clock is set before the server is made, as the schedule hangs on the day being a day off.
  jest.useFakeTimers({ now: parseISO(`${saturday}T10:00`) });
  const server = createSampleServer();
  const owner = askAs("owner", server);
  const schedule = async (who: StaffKey) => (await askAs(who, server).read("location:mine")).schedule;
  const before = await schedule("office");
  expect(before).toMatchObject({ windows: [], sites: [] });

  const jobId = "job-1054";
  const { _id: venueId = "" } = (await owner.read("entities:jobVenue", { jobId })) ?? {};
  const { lat, lng } = (await owner.read("entities:venue", { venueId })) ?? {};
  const { id } = await owner.save("jobDates:add", { jobId, kind: "install", day: saturday, userIds: ["office"] });
  // These are the midnights around Saturday, so the window expected below is the whole day.
  const { from, to } = before;
  expect(await schedule("office")).toMatchObject({ windows: [{ from, to }], sites: [{ lat, lng }] });
  // With the date on Monday, Saturday's window goes, but the site stays because the date isn't
  // done.
  await owner.save("jobDates:change", { jobId, id, day: monday });
  expect(await schedule("office")).toMatchObject({ windows: [], sites: [{ lat, lng }] });
  await owner.save("jobDates:setPeople", { jobId, id, userIds: ["installer"] });
  expect(await schedule("office")).toEqual(before);
});
