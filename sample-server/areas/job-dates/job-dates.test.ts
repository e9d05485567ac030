/*
 * Tests job dates through the server's calls, as different members of staff, and checks both the
 * list that is sent and the attributes kept on the job. Most of it guards the tie between the two:
 * a change on either side has to show on the other.
 */
import { addDays } from "date-fns/addDays";
import { parseISO } from "date-fns/parseISO";
import type { JobDateKind } from "../../../src/records/job-dates";
import { type Day, dayOf } from "../../../src/records/time";
import type { MutationPath } from "../../../src/server-calls/all-calls";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { entities } from "../entities/tables";
import type { StaffKey } from "../orgs/staff";

/**
 * Each call makes a new server, so no test sees another's changes. `attributes` reads the store
 * directly, whatever a role may see.
 */
function business() {
  const server = createSampleServer();
  const list = async (jobId: string, as: StaffKey = "office") =>
    (await askAs(as, server).read("jobDates:list", { jobId })).dates;
  const save = (path: MutationPath, args: object, as: StaffKey = "office") => askAs(as, server).save(path, args);
  const attributes = (jobId: string) => server.store.find(entities, jobId)?.attributes ?? {};
  return { server, list, save, attributes };
}

/**
 * Must match `instantOf`, which stores a day without a time as nine in the morning, local time.
 */
const nineOn = (day: Day) => parseISO(`${day}T09:00`).getTime();

test("a job's own dates and its list of dates are the same ones", async () => {
  const { list, save, attributes } = business();
  const install = async () => (await list("job-1042")).find(({ kind }) => kind === "install");
  const { id, people } = (await install()) ?? {};

  // This writes just the attribute. The date has to keep its id and people and take the new day
  // from there.
  await save("entities:update", { entityId: "job-1042", attributes: { install_date: nineOn("2031-03-06") } });
  expect(await install()).toMatchObject({ id, people, day: "2031-03-06" });

  await save("jobDates:change", { jobId: "job-1042", id, day: "2031-03-07" });
  expect(attributes("job-1042").install_date).toBe(nineOn("2031-03-07"));

  // The attribute must go as well, or `datesOf` would make an install out of it again.
  await save("jobDates:remove", { jobId: "job-1042", id });
  expect(attributes("job-1042").install_date).toBeUndefined();
  expect(await install()).toBeUndefined();
});

test("the next of several install days is the job's install date", async () => {
  const { list, save, attributes } = business();
  for (const day of ["2031-03-06", "2031-03-10"])
    await save("jobDates:add", { jobId: "job-1050", kind: "install", day });
  expect(attributes("job-1050").install_date).toBe(nineOn("2031-03-06"));
  const [first] = await list("job-1050");
  // An installer may tick a date off though they may not move it. The 10th is then the first
  // install still to do.
  await save("jobDates:setDone", { jobId: "job-1050", id: first?.id, done: true }, "installer");
  expect(attributes("job-1050").install_date).toBe(nineOn("2031-03-10"));

  // Put off, it is still to be done.
  await save("jobDates:change", { jobId: "job-1050", id: first?.id, day: "2031-03-07" });
  // Moving the ticked date to a day ahead clears its tick, so the 7th comes before the 10th again.
  expect(attributes("job-1050").install_date).toBe(nineOn("2031-03-07"));
});

test("a role without office dates isn't told when a job is due, nor may an installer move a date", async () => {
  const { list, save } = business();
  // The due date falls on the install's day, so the office gets one entry that stands for both.
  expect(await list("job-1045")).toEqual([expect.objectContaining({ kind: "install", alsoDue: true })]);
  const [install] = await list("job-1045", "installer");
  expect(install?.alsoDue).toBe(false);
  const moved = save("jobDates:change", { jobId: "job-1045", id: install?.id, day: "2031-03-06" }, "installer");
  await expect(moved).rejects.toMatchObject({ status: 403 });
});

test("advice on a weekend never leads to a day that has passed", async () => {
  // The clock is set to a Saturday before the server is made, so its sample days count from there
  // too.
  jest.useFakeTimers({ now: parseISO("2031-03-08T10:00") });
  const { list, save } = business();
  for (const day of ["2031-03-08", "2031-03-15"])
    await save("jobDates:add", { jobId: "job-1050", kind: "ready_by", day });
  // The first would be sent back to Friday the 7th, already past, so it gets no advice. The
  // second, a week later, is advised to move to Friday the 14th.
  expect((await list("job-1050")).map(({ nudge }) => nudge?.suggest)).toEqual([undefined, "2031-03-14"]);
  jest.useRealTimers();
});

test.each<JobDateKind>(["pickup", "bump_out", "ready_by"])(
  "a job whose only date is its %s is filed under that, also in the workshop",
  async (kind) => {
    const { list, save, server } = business();
    const [jobId, day] = ["job-1043", dayOf(addDays(Date.now(), 9))];
    // The due date may stand behind another one of the same day.
    for (const _ of [1, 2]) for (const { id } of await list(jobId)) await save("jobDates:remove", { jobId, id });
    await save("jobDates:add", { jobId, kind, day });
    const { read } = askAs("printer", server);
    const [card] = await read("entities:jobCards", { search: "1043" });
    const { entries } = await read("routes:queue", {});
    const due = entries.find(({ job }) => job._id === jobId)?.job.due;
    // Both are instants that may be missing, so they are compared as days.
    expect([card?.date, due].map((at) => at && dayOf(new Date(at)))).toEqual([day, day]);
  },
);
