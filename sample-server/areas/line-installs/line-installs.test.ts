/*
 * Drives the sample server through its calls and checks that install and delivery days, the steps
 * of lines and the lines' phases keep in step with one another. Each test creates its own server,
 * so changes don't carry over. The expected counts rest on the sample data: job-1045 starts with
 * one install day that has two lines on it. Several tests tick and then untick, to show that the
 * second undoes the first completely.
 */
import { addDays } from "date-fns/addDays";
import { parseISO } from "date-fns/parseISO";
import { type Day, dayOf } from "../../../src/records/time";
import type { MutationPath } from "../../../src/server-calls/all-calls";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { entities } from "../entities/tables";

const jobId = "job-1045";

/**
 * `save` adds the job's id to what it sends, while `put` doesn't, since `lineInstalls:set` finds
 * the job through its lines.
 */
function business() {
  const server = createSampleServer();
  const office = askAs("office", server);
  const save = (path: MutationPath, args: object) => office.save(path, { jobId, ...args });
  const put = (args: object) => office.save("lineInstalls:set", args);
  const installs = () => office.read("lineInstalls:forJob", { jobId });
  const days = async () => (await installs()).days ?? [];
  /** How many lines are on each day. */
  const counts = async () => (await days()).map(({ day, count }) => [day, count]);
  const installDate = () => server.store.find(entities, jobId)?.attributes?.install_date;
  return { save, put, installs, days, counts, installDate };
}

// Runs after failed tests too, so a clock faked in one test can't reach the next.
afterEach(() => jest.useRealTimers());

/**
 * Adds calendar days, not blocks of 24 hours, so a change to or from daylight saving can't shift
 * the result.
 */
const later = (day: Day, count: number) => dayOf(addDays(parseISO(day), count));

test("install days are the job's dates, and lines stay on theirs when an earlier one is added", async () => {
  const { save, days, counts } = business();
  const [first] = await days();
  const today = first?.day as Day;
  const before = later(today, -3);
  await save("jobDates:add", { kind: "install", day: before });
  // The two lines part: one keeps its day and the other is now on the earlier one.
  expect(await counts()).toEqual([
    [before, 1],
    [today, 1],
  ]);
  await save("lineInstalls:removeDay", { id: first?.id });
  // The line whose day was removed joins the other on the day that is left.
  expect(await counts()).toEqual([[before, 2]]);
});

test("installs that are planned still show once the business has removed its install steps", async () => {
  const { read, save } = askAs("printer", createSampleServer());
  // With these archived `installProcess` finds nothing, so `installStep` is undefined, yet the job
  // must still list its lines.
  for (const processId of ["process-install", "process-electrician"]) await save("processes:archive", { processId });
  const { lines, installStep } = await read("lineInstalls:forJob", { jobId });
  expect([lines.length > 0, installStep]).toEqual([true, undefined]);
});

test("a moved day takes its lines along, and the other days when asked to", async () => {
  const { save, days, counts } = business();
  const [first] = await days();
  const today = first?.day as Day;
  await save("lineInstalls:addDay", { day: later(today, 2), kind: "bump_out", from: "18:00" });
  const move = { id: first?.id, day: later(today, 5), kind: "install", moveOthers: true };
  await save("lineInstalls:changeDay", move);
  // Sent again after a lost answer, it moves nothing further.
  await save("lineInstalls:changeDay", move);
  // The first day moves from 0 to 5, and the bump-out by the same 5, from 2 to 7. If the second
  // call moved it again it would be on 12.
  expect(await counts()).toEqual([
    [later(today, 5), 2],
    [later(today, 7), 0],
  ]);
  // Only the `day` of the other dates is changed, so the kind and the time of the bump-out
  // survive.
  expect((await days())[1]).toMatchObject({ kind: "bump_out", from: "18:00" });
});

test("a line goes up on a day of its own and leaves the job's install date", async () => {
  const { put, installs, counts, installDate } = business();
  const { lines, jobDay } = await installs();
  // Picks a line without an install step, so that `lineInstalls:set` has to add a step as well as
  // a day.
  const line = lines.find(({ addsStep }) => addsStep);
  const date = installDate();
  const earlier = later(jobDay as Day, -1);
  const lineToPut = [{ itemId: line?.itemId }];
  await put({ lines: lineToPut, day: earlier, from: "06:00" });
  expect(installDate()).toBe(date);
  // The step is there because `putOn` added it, and the slot shows because the line is on a day
  // before the job's own, with a start time.
  expect((await installs()).lines).toContainEqual(
    expect.objectContaining({ itemId: line?.itemId, step: "Installation", slot: { day: earlier, from: "06:00" } }),
  );
  // Null takes the line off its day. The added day stays on the job with no lines, and the line
  // counts on the job's install day again, which makes 2.
  await put({ lines: lineToPut, day: null });
  expect(await counts()).toEqual([
    [earlier, 0],
    [jobDay, 2],
  ]);
});

test("an install is ticked off with its lines, and its lines with the install", async () => {
  const { read, save } = askAs("installer", createSampleServer());
  const install = async (id = jobId) =>
    (await read("jobDates:list", { jobId: id })).dates.find(({ kind }) => kind === "install");
  const lastStep = async (line: string) => (await read("processes:forItems", { itemIds: [line] }))[line]?.at(-1);
  const [day, step] = [await install(), await lastStep("line-1045-1")];
  // Looks at one tick from four sides: the day, the step of the first line, the job's absence from
  // the booked installs, and the phase of the second line. They have to turn together.
  const ticks = async () => [
    Boolean((await install())?.done),
    Boolean((await lastStep("line-1045-1"))?.doneAt),
    (await read("reports:homeInstall")).jobs.every((job) => job._id !== jobId),
    // It has no install step.
    (await read("entities:get", { entityId: "line-1045-2" }))?.phase === "installed",
  ];
  // First the day is ticked and the step must follow; in the next loop the step is ticked and the
  // day must follow.
  for (const done of [true, false]) {
    await save("jobDates:setDone", { jobId, id: day?.id, done });
    expect(await ticks()).toEqual([done, done, done, done]);
  }
  for (const done of [true, false]) {
    await save("processes:setStepDone", { stepId: step?._id, done });
    expect(await ticks()).toEqual([done, done, done, done]);
  }

  // What isn't made yet hasn't gone up.
  await save("jobDates:setDone", { jobId: "job-1054", id: (await install("job-1054"))?.id, done: true });
  const { name, doneAt } = (await lastStep("line-1054-1")) ?? {};
  // The name is checked too, since `doneAt` would also be undefined if no step had been found at
  // all.
  expect([name, doneAt]).toEqual(["Installation", undefined]);
  const packed = { stepId: (await lastStep("line-1045-2"))?._id };
  await save("processes:setStepDone", { ...packed, done: false });
  await save("jobDates:setDone", { jobId, id: day?.id, done: true });
  // Finishes this line a minute after the install was ticked. It then has to wait as ready and not
  // count as having gone up with that install.
  jest.useFakeTimers({ now: Date.now() + 60_000 });
  await save("processes:setStepDone", { ...packed, done: true });
  expect((await read("entities:get", { entityId: "line-1045-2" }))?.phase).toBe("ready");
});

test("a delivery is ticked off with its lines, and its lines with the delivery", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const [jobId, banner, withoutStep] = ["job-1044", "line-1044-1", "line-1044-2"];
  const phaseOf = async (entityId: string) => (await read("entities:get", { entityId }))?.phase;
  const deliveries = async () => (await read("jobDates:list", { jobId })).dates;
  const state = async () => [Boolean((await deliveries())[0]?.done), await phaseOf(banner), await phaseOf(withoutStep)];
  // Only the banner gets a delivery step, so the test covers a line with its own step and one that
  // just goes along with the day.
  await save("processes:addToItem", { itemId: banner, processId: "process-delivery" });
  // Ticking a day passes over steps of lines that aren't ready to go out, so the lines have to be
  // made first.
  await save("jobs:moveLines", { jobId, point: "made" });
  // Whether the delivery is done, then the phases of the banner and of the line without a step.
  const [toDo, out] = [
    [false, "to_deliver", "ready"],
    [true, "delivered", "delivered"],
  ];
  expect(await state()).toEqual(toDo);

  const id = (await deliveries())[0]?.id;
  const stepId = (await read("processes:forItems", { itemIds: [banner] }))[banner]?.at(-1)?._id;
  for (const done of [true, false]) {
    await save("jobDates:setDone", { jobId, id, done });
    expect(await state()).toEqual(done ? out : toDo);
  }
  for (const done of [true, false]) {
    await save("processes:setStepDone", { stepId, done });
    expect(await state()).toEqual(done ? out : toDo);
  }

  // It has gone, also with another delivery ahead.
  await save("jobDates:add", { jobId, kind: "delivery", day: later(dayOf(new Date()), 9) });
  // With a second, later delivery on the job, the ticked one must still keep its lines as
  // delivered, and unticking must still bring them back.
  for (const done of [true, false]) {
    await save("jobDates:setDone", { jobId, id, done });
    expect(await state()).toEqual(done ? out : toDo);
  }
});

// `phases` holds what the line shows after each tick in `kinds`. Beside an install, the pickup
// turns "installed" into "done", as the line may have left either way. With a delivery still to
// come, the pickup alone leaves the line "ready".
test.each([
  { kinds: ["pickup"], line: "line-1052-1", phases: ["done"] },
  { kinds: ["install", "pickup"], line: "line-1045-2", phases: ["installed", "done"] },
  { kinds: ["pickup", "delivery"], line: "line-1044-2", phases: ["ready", "done"] },
])("what may have been collected is just done, after $kinds", async ({ kinds, line, phases }) => {
  const { read, save } = askAs("owner", createSampleServer());
  // Turns "line-1052-1" into "job-1052-1" and then cuts two characters to get "job-1052", so it
  // only works for line numbers of one digit.
  const jobId = line.replace("line", "job").slice(0, -2);
  await save("jobs:moveLines", { jobId, point: "made" });
  await save("jobDates:add", { jobId, kind: "pickup", day: dayOf(new Date()) });
  const { dates } = await read("jobDates:list", { jobId });
  const seen: (string | undefined)[] = [];
  for (const kind of kinds) {
    await save("jobDates:setDone", { jobId, id: dates.find((date) => date.kind === kind)?.id, done: true });
    seen.push((await read("entities:get", { entityId: line }))?.phase);
  }
  expect(seen).toEqual(phases);
});

test.each([
  ["install", "delivery"],
  ["delivery", "install"],
])("each line is on the days of its own steps, with the %s ticked off before the %s", async (first, second) => {
  const { read, save } = askAs("owner", createSampleServer());
  // One is brought there and put up, the other only delivered.
  const [board, poster] = ["line-1045-1", "line-1045-2"];
  await save("jobDates:add", { jobId, kind: "delivery", day: later(dayOf(new Date()), 9) });
  for (const itemId of [board, poster]) await save("processes:addToItem", { itemId, processId: "process-delivery" });
  const dates = async () => (await read("jobDates:list", { jobId })).dates;
  const tickDay = async (kind: string, done: boolean) =>
    save("jobDates:setDone", { jobId, id: (await dates()).find((date) => date.kind === kind)?.id, done });
  const tickStep = async (itemId: string, name: string, done: boolean) => {
    const steps = (await read("processes:forItems", { itemIds: [itemId] }))[itemId];
    await save("processes:setStepDone", { stepId: steps?.find((step) => step.name === name)?._id, done });
  };
  const phaseOf = async (entityId: string) => (await read("entities:get", { entityId }))?.phase;
  const booked = async () => {
    const job = (await read("reports:homeInstall")).jobs.find(({ _id }) => _id === jobId);
    return job && [job.installed, job.lines];
  };
  // The number of days done, the phases of board and poster, and the booked install as ready lines
  // out of all its lines, or undefined once the job isn't booked.
  const state = async () => [
    (await dates()).filter(({ done }) => done).length,
    await phaseOf(board),
    await phaseOf(poster),
    await booked(),
  ];
  // A delivery step takes the poster off the install lines, though it had counted as one while it
  // had no step for going out.
  expect((await read("lineInstalls:forJob", { jobId })).lines.map(({ itemId }) => itemId)).toEqual([board]);
  const before = await state();
  expect(before).toEqual([0, "to_install", "to_deliver", [1, 1]]);
  for (const kind of [first, second]) await tickDay(kind, true);
  // Both orders must end here: the board counts as installed even when its delivery is ticked
  // last.
  const after = [2, "installed", "delivered", undefined];
  expect(await state()).toEqual(after);
  for (const kind of [first, second]) await tickDay(kind, false);
  expect(await state()).toEqual(before);

  // Step by step it comes to the same.
  await tickStep(board, "Installation", true);
  await tickStep(poster, "Delivery", true);
  await tickStep(board, "Delivery", true);
  expect(await state()).toEqual(after);
  // What is delivered again isn't put up again.
  await tickStep(poster, "Delivery", false);
  // Unticking the poster's delivery opens the delivery day again, so 1 of the 2 days is still
  // done, while the board and the install stay as they were.
  expect(await state()).toEqual([1, "installed", "to_deliver", undefined]);
});

test("what wasn't ready for an install that is done waits for the next, until the tick is taken back", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const late = "line-1045-2";
  const lastStep = async () => (await read("processes:forItems", { itemIds: [late] }))[late]?.at(-1)?._id;
  const days = async () => (await read("lineInstalls:forJob", { jobId })).days ?? [];
  const booked = async () => {
    const job = (await read("reports:homeInstall")).jobs.find(({ _id }) => _id === jobId);
    const counts = (await days()).map(({ count }) => count).join(" + ");
    return `${counts}, next ${job ? `${job.installed} of ${job.lines} ready` : "none"}`;
  };
  // Taken before the install step is added, because `lastStep` gives that one afterwards.
  const packed = await lastStep();
  await save("processes:setStepDone", { stepId: packed, done: false });
  await save("processes:addToItem", { itemId: late, processId: "process-install" });
  const [first] = await days();
  await save("lineInstalls:addDay", { jobId, day: later(first?.day as Day, 1), kind: "install" });
  // While the first day is done, the late line counts on the second: 1 + 1, with 0 of 1 ready.
  // Unticked, both are back on the first: 2 + 0, with 1 of 2 ready. The loop ends on a tick
  // because the rest needs the first day done.
  for (const done of [true, false, true]) {
    await save("jobDates:setDone", { jobId, id: first?.id, done });
    expect(await booked()).toBe(done ? "1 + 1, next 0 of 1 ready" : "2 + 0, next 1 of 2 ready");
  }
  await save("processes:setStepDone", { stepId: packed, done: true });
  // Now this is the install step. The late line is the only one on the second day, so ticking it
  // finishes that day and leaves no next install.
  const last = await lastStep();
  for (const done of [true, false]) {
    await save("processes:setStepDone", { stepId: last, done });
    expect(await booked()).toBe(`1 + 1, next ${done ? "none" : "1 of 1 ready"}`);
  }
});

test("what has no steps is up with the job's install, unless it was put on the job later", async () => {
  // Holds the clock still, so that the minute added below is the only time between the tick and
  // the second base.
  jest.useFakeTimers({ now: Date.now() });
  const { save, installs, days } = business();
  await save("lines:add", { name: "Base for the flag" });
  const [day] = await days();
  await save("jobDates:setDone", { id: day?.id, done: true });
  jest.advanceTimersByTime(60_000);
  await save("lines:add", { name: "One more base" });
  const { lines } = await installs();
  const onDay = (name: string) => lines.find((line) => line.name === name)?.dayId;
  // The first base stays on the ticked day. The one added a minute later has no day, as the job
  // has no other install to come.
  expect([onDay("Base for the flag"), onDay("One more base")]).toEqual([day?.id, undefined]);
});

test("an install is booked as soon as the job has a day for it, until it has passed on a job that is made", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const jobId = "job-1048";
  const isBooked = async () => (await read("reports:homeInstall")).jobs.some(({ _id }) => _id === jobId);
  const seen: boolean[] = [];
  // The stage matters in two ways: a lost job isn't booked even with its day ahead, and a day that
  // has passed stays booked at "quote_sent" but not at "to_invoice", where the job is made.
  for (const [day, stage] of [
    ["2031-03-06", "enquiry"],
    ["2031-03-06", "to_invoice"],
    ["2031-03-06", "lost"],
    ["2021-03-06", "quote_sent"],
    ["2021-03-06", "to_invoice"],
  ] as const) {
    // The install date is stored as milliseconds at local midnight, the form that `dayOf` turns
    // back into a day.
    const install_date = parseISO(day).getTime();
    await save("entities:update", { entityId: jobId, stage, attributes: { install_date } });
    seen.push(await isBooked());
  }
  expect(seen).toEqual([true, true, false, true, false]);
});
