/*
 * Walks one sample job through the conditions under which billing it is proposed, and ends by
 * taking that proposal. Its helper asks for the suggestions on the job and again through the news
 * feed, and expects the same ids in the same order, so each check covers both. The steps build on
 * one another: the id found after the first tick is used later to turn the suggestion down and to
 * take it.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("the invoice of a job is proposed while all of it is done and something is left to bill", async () => {
  const server = createSampleServer();
  const [{ read, save }, office] = [askAs("owner", server), askAs("office", server)];
  const jobId = "job-1045";
  const offered = async () => {
    const onJob = await office.read("jobSuggestions:job", { jobId, knows: [] });
    const { cards } = await read("feed:news");
    const inFeed = cards.flatMap((card) => (card.kind === "job" && card.job.id === jobId ? (card.whole ?? []) : []));
    expect(inFeed.map(({ id }) => id)).toEqual(onJob.map(({ id }) => id));
    return onJob.find(({ kind }) => kind === "ready_to_invoice")?.id;
  };
  // Nobody has to tick off what the customer has it for.
  await save("jobDates:add", { jobId, kind: "event", day: "2031-03-06" });
  const install = (await read("jobDates:list", { jobId })).dates.find(({ kind }) => kind === "install");
  const tick = (done: boolean) => save("jobDates:setDone", { jobId, id: install?.id, done });
  expect(await offered()).toBeUndefined();
  await tick(true);
  const id = await offered();
  expect(id).toBeDefined();
  await tick(false);
  expect(await offered()).toBeUndefined();
  await tick(true);

  // Turned down, it comes back once there is something else to bill.
  await office.save("jobSuggestions:dismiss", { id });
  expect(await offered()).toBeUndefined();
  // A new line total changes what is left to bill, and that amount is what the dismissal was tied
  // to.
  await save("entities:update", { entityId: "line-1045-1", attributes: { line_total: 4321 } });
  // The id is the one from before, as it is made from the job's id: suggestion-invoice-job-1045.
  expect(await offered()).toBe(id);

  // The deposit that comes with a yes to the quote is issued first.
  await save("entities:update", { entityId: jobId, attributes: { deposit_percent: 50 } });
  const { quoteId } = await save("quotes:send", { projectId: jobId });
  await save("quotes:accept", { quoteId });
  expect(await offered()).toBeUndefined();
  const [deposit] = await read("invoices:forProject", { projectId: jobId });
  // With the deposit's draft gone, nothing stands in the way of starting the final invoice.
  await save("invoices:deleteDraft", { invoiceId: deposit?._id });

  const { reference } = await save("jobSuggestions:take", { id, action: "invoice" });
  expect(reference).toBeDefined();
  expect(await offered()).toBeUndefined();
  await expect(office.save("jobSuggestions:take", { id, action: "move" })).rejects.toThrow("dealt with that already");
});
