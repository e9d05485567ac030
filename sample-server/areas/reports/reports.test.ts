/*
 * Checks that numbers which reach the screen by different ways agree, and that they still do after
 * a change. Each test makes its own sample server and asks it in the role of someone at work,
 * through the same calls that the screens use. The job ids are those of the sample data, so the
 * tests lean on the state those jobs begin in. Within a test the order counts, as reads after a
 * save are expected to show it.
 */
import { startOfDay } from "date-fns/startOfDay";
import { canBeOverdue } from "../../../src/records/status-words";
import { dayOf } from "../../../src/records/time";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { entities } from "../entities/tables";

test("Home, analytics and the jobs' own money count the same, archived jobs in none of them", async () => {
  const server = createSampleServer();
  const { read } = askAs("owner", server);
  const { tiles } = await read("reports:homeManagement");
  const { inHand } = await read("reports:analytics", { compare: "none" });
  const { count, value = 0 } = tiles?.quoteSent ?? {};
  // The counts must match exactly, the values nearly: Home adds up dollars with their fractions,
  // while analytics sums whole cents.
  expect(inHand?.quotes).toEqual({ count, value: expect.closeTo(value) });
  const { jobs } = await read("reports:jobProgress");
  const atStage = jobs.filter(({ stage }) => stage === "quote_sent");
  // The same money a third way, added up from the single jobs on the progress board.
  expect(atStage.reduce((sum, job) => sum + (job.value ?? 0), 0)).toBeCloseTo(value);

  // Asks the billing of each job what is left to invoice, for the two stages that make up `won`.
  // Analytics gets there by taking what was billed off the job's worth.
  let toInvoice = 0;
  for (const { _id, stage = "", status } of server.store.list(entities, { kind: "project" }))
    if (["in_progress", "to_invoice"].includes(stage) && status !== "archived")
      toInvoice += (await read("invoices:billing", { projectId: _id })).left.subtotal;
  expect(inHand?.won.value).toBeCloseTo(toInvoice);
});

test("what is being printed isn't ready to print", async () => {
  const { ready, printing } = await askAs("printer", createSampleServer()).read("reports:homePrinter");
  // Something has to be ready, or the next check would pass on an empty list.
  expect(ready.length).toBeGreaterThan(0);
  expect(ready.filter(({ phase }) => phase === "printing")).toEqual([]);
  expect(printing.filter(({ phase }) => phase === "printing").length).toBeGreaterThan(0);
});

test("a job is late until what it has missed is ticked off, on every list of jobs", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const today = startOfDay(Date.now()).getTime();
  // Besides its answer, each call compares the late jobs on the cards with those on the progress
  // board, in the alerts and on Home, so a list that falls behind after a save fails here.
  const isLate = async (jobId: string) => {
    const cards = await read("entities:jobCards", {});
    // A card without a date takes today, which isn't before today, so it isn't late.
    const late = cards.filter((card) => canBeOverdue(card) && (card.date ?? today) < today).map(({ _id }) => _id);
    const { jobs } = await read("reports:jobProgress");
    // Sorting changes `late` itself, and the check of the alerts below relies on that order.
    expect(jobs.flatMap(({ _id, overdue }) => (overdue ? _id : [])).sort()).toEqual(late.sort());
    const alerts = await read("checks:listAlerts", { status: "open", forHome: true });
    expect(alerts.flatMap(({ kind, projectId }) => (kind === "late" ? projectId : [])).sort()).toEqual(late);
    const { tiles } = await read("reports:homeManagement");
    // Home counts late jobs among those in progress, so the others have to be left out before
    // comparing.
    const beingMade = cards.filter(({ _id, stage }) => stage === "in_progress" && late.includes(_id));
    expect(tiles.inProgress.overdue).toBe(beingMade.length);
    return late.includes(jobId);
  };

  const jobId = "job-1044";
  // An install added for today doesn't make up for the date that was missed, so the job is still
  // late.
  await save("lineInstalls:addDay", { jobId, kind: "install", day: dayOf(new Date()) });
  expect(await isLate(jobId)).toBe(true);
  // It is the due date as well, which has no tick of its own.
  const delivery = (await read("jobDates:list", { jobId })).dates.find(({ alsoDue }) => alsoDue);
  await save("jobDates:setDone", { jobId, id: delivery?.id, done: true });
  expect(await isLate(jobId)).toBe(false);
});

test("an install that is ticked off isn't ahead any more, and keeps its day and its lines", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const jobId = "job-1047";
  // This and the two below are functions so that they read again after each save.
  const inWeek = async () =>
    (await read("reports:homeManagement")).days.flatMap(({ jobs }) => jobs.map(({ _id }) => _id));
  const card = async () => (await read("entities:jobCards", {})).find(({ _id }) => _id === jobId);
  const days = async () => (await read("lineInstalls:forJob", { jobId })).days;
  // Kept from before the tick, to show at the end that the days and their lines haven't changed.
  const before = await days();
  expect(await inWeek()).toContain(jobId);

  const [install] = (await read("jobDates:list", { jobId })).dates;
  await save("jobDates:setDone", { jobId, id: install?.id, done: true });
  expect(await inWeek()).not.toContain(jobId);
  // `setHours` gives back a timestamp, so the card's date is compared as a number: nine o'clock
  // today.
  expect(await card()).toMatchObject({ date: startOfDay(Date.now()).setHours(9), dateLabel: "Done" });
  // The attribute goes with the tick, although the install's day itself stays, as the next check
  // shows.
  expect((await read("entities:getDetail", { entityId: jobId }))?.entity.attributes?.install_date).toBeUndefined();
  expect(await days()).toEqual(before);

  // Put off, it is still to be done.
  const tomorrow = Date.now() + 86_400_000;
  // Setting the attribute again moves the same install: its id stays, its day is tomorrow and its
  // tick is gone. The list must hold this one date, so a second install beside it would fail.
  await save("entities:update", { entityId: jobId, attributes: { install_date: tomorrow } });
  expect((await read("jobDates:list", { jobId })).dates).toEqual([
    expect.objectContaining({ id: install?.id, day: dayOf(new Date(tomorrow)), done: undefined }),
  ]);
});

test("an invoice is owed by whoever it was made out to", async () => {
  // The clock is set by hand here, so that time can pass between the saves without waiting.
  jest.useFakeTimers();
  const { read, save } = askAs("owner", createSampleServer());
  const projectId = "job-1043";
  await save("jobs:setPayer", { entityId: projectId, payerId: "company-riverside" });
  // Makes the invoice a second younger than the change of payer.
  jest.advanceTimersByTime(1_000);
  const { invoiceId } = await save("invoices:create", { projectId, kind: "final" });
  await save("invoices:issue", { invoiceId, unpricedOk: true });
  const { owed } = await read("reports:analytics", { compare: "none" });
  // The report lists the twelve invoices longest overdue, so both of this job's have to be among
  // them to be found.
  const owing = owed.rows.filter(({ jobId }) => jobId === projectId).map(({ customer }) => customer);
  // Two names for one job: the new payer owes the invoice made after the change, while the one
  // from before it stays with its own customer.
  expect(owing.sort()).toEqual(["Fieldwork Events", "Riverside Council"]);
  jest.useRealTimers();
});
