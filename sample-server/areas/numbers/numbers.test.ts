/*
 * Checks how jobs, quotes and invoices get their numbers, and that a job is found by them. The
 * owner changes the numbering through the calls, starts or copies jobs, and the numbers on the
 * resulting records and papers are compared.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";

test("jobs, quotes and invoices are numbered only by whole numbers", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const before = await read("numbers:peek");
  // One fraction, two that are below 1, and one that is whole but beyond the safe integers.
  for (const next of [1085.5, 0, -3, 1e21]) {
    for (const [path, key] of [
      ["numbers:setNext", "next"],
      ["numbers:setNumbering", "nextQuote"],
      ["numbers:setNumbering", "nextInvoice"],
    ] as const)
      await expect(save(path, { [key]: next })).rejects.toThrow("whole number");
  }
  expect(await read("numbers:peek")).toEqual(before);
});

test("with quote numbers of their own, a job has its quote's from the start and its own once it goes ahead", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  await save("numbers:setNumbering", { quotes: "own", nextQuote: 341 });
  const start = async (stage: string) => (await save("jobs:start", { name: "Awning", stage })).entityId;
  const numbersOf = async (entityId: string) => {
    const { number, attributes } = (await read("entities:get", { entityId })) ?? {};
    return [number, attributes?.quote_number];
  };
  const { number } = await read("numbers:peek");
  // Q341 stands on a sample job.
  const [first, second, ahead] = [await start("quoting"), await start("enquiry"), await start("in_progress")];
  // Counting starts at 341 and the first job gets 343, so 342 is taken as well. Jobs that are
  // still being quoted have no job number, while the one that goes ahead at once takes the number
  // peeked at and needs no quote number.
  expect(await Promise.all([first, second, ahead].map(numbersOf))).toEqual([
    [undefined, "343"],
    [undefined, "344"],
    [number, undefined],
  ]);
  expect(await read("numbers:find", { text: "Q344" })).toEqual({ entityId: second });
  const { entities } = await read("search:palette", { text: "Q344", perGroup: 2 });
  expect(entities).toMatchObject([{ _id: second }]);

  const { quoteId, reference } = await save("quotes:send", { projectId: second });
  expect(reference).toBe("Q344");
  await save("quotes:accept", { quoteId });
  // `ahead` has used `number`, so this job gets the one after it. It keeps 344 for its quotes.
  expect(await numbersOf(second)).toEqual([number + 1, "344"]);
});

test("two jobs' papers never have one number, though the quote of one is numbered as the other job is", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  await save("numbers:setNumbering", { quotes: "own", nextQuote: 1070 });
  const lead = (await save("jobs:duplicate", { entityId: "job-1070" })).entityId;
  // Only quotes and quote numbers count as taken, so the copy may get 1070 although that is
  // another job's number.
  expect((await read("entities:get", { entityId: lead }))?.attributes?.quote_number).toBe("1070");
  await save("numbers:setNumbering", { quotes: "job" });
  const papers = [];
  for (const projectId of ["job-1070", lead]) {
    const quote = await save("quotes:send", { projectId, unpricedOk: true });
    const invoice = await save("invoices:create", { projectId, kind: "final" });
    papers.push(quote.reference, invoice.reference);
  }
  // Q1070 is kept for the copy, so the quote of job 1070 becomes Q1070-2, and the copy's own
  // number is free to itself. Invoices start from the job's number: job 1070 takes JI1070, and the
  // copy, which has only its quote number 1070, gets JI1070-2.
  expect(papers).toEqual(["Q1070-2", "JI1070", "Q1070", "JI1070-2"]);
});

test.each(["JP1049", "jp 1049", "#1049"])(
  "a job is found by %s, as its sheet says, also once it is on hold",
  async (text) => {
    const { read, save } = askAs("owner", createSampleServer());
    // Being on hold must not matter: the search goes by the digits, whatever letters stand before
    // them.
    await save("entities:update", { entityId: "job-1049", attributes: { on_hold: true } });
    expect(await read("numbers:find", { text })).toEqual({ entityId: "job-1049" });
    expect(await read("entities:jobCards", { search: text })).toMatchObject([{ _id: "job-1049" }]);
    expect(await read("purchases:list", { search: text, limit: 5 })).toMatchObject([{ jobNumber: 1049 }]);
    expect(await read("lines:copySources", { jobId: "job-1042", search: text, limit: 5 })).toMatchObject([
      { jobId: "job-1049" },
    ]);
  },
);
