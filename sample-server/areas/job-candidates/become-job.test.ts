/*
 * Tests what becomes of a request when it is made a job, and what its answer shows to different
 * people and after later changes. Most of it goes through the same calls as the client, made as a
 * member of staff by askAs; the store is read or changed directly where a test needs the filed
 * files or a reply in a thread. Tests that change something create a sample server of their own,
 * so none depends on what another has converted or deleted.
 */
import { startOfDay } from "date-fns/startOfDay";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { filedFiles } from "../files/tables";
import { withReply } from "../inbox/reply";
import { threads } from "../inbox/tables";
import { staff } from "../orgs/staff";

test("a job has the install day that its request asks for, and the photo that came with it", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("office", server);
  const { neededBy } = (await read("jobCandidates:get", { candidateId: "request-terrace" })) ?? {};
  const { entityId } = await save("jobCandidates:convert", { candidateId: "request-terrace", name: "Terrace" });
  expect(server.store.list(filedFiles, { filedOn: entityId }).map(({ name }) => name)).toContain("The terrace.jpg");
  // The whole list is compared, so a second install day would fail this as well as a wrong one.
  expect((await read("lineInstalls:forJob", { jobId: entityId })).days).toEqual([
    expect.objectContaining({ day: neededBy }),
  ]);
});

test("whoever asked from a private address has waited since then, gets the papers, and is known from then on", async () => {
  const server = createSampleServer();
  const { read, save } = askAs("owner", server);
  const { updatedAt } = (await read("jobCandidates:get", { candidateId: "request-truck" })) ?? {};
  const { entityId } = await save("jobCandidates:convert", { candidateId: "request-truck", name: "Food truck" });
  // An ordinary edit comes in between, so the day of asking has to outlast later changes to the
  // job.
  await save("entities:update", { entityId, notes: "Silver, with two doors" });
  // The list of owed quotes is expected to give the start of the day, while the request holds the
  // moment itself.
  const askedAt = startOfDay(updatedAt ?? 0).getTime();
  expect(await read("quotes:owed")).toContainEqual(expect.objectContaining({ id: entityId, askedAt }));
  const { people, leftOff } = await read("quotes:emailPreview", { jobId: entityId });
  expect([people?.to, leftOff]).toEqual([[expect.objectContaining({ email: "j.moreau@post.example" })], []]);
  const { rows } = await read("entities:table", { kind: "company", role: "customer", search: "Moreau", limit: 5 });
  // Exactly one: converting has to add the company, and mustn't add it twice.
  expect(rows).toHaveLength(1);
  const { companyId, contactId } = (await read("jobCandidates:get", { candidateId: "request-truck" })) ?? {};
  // Besides the job, the request itself has to hold the company and the contact that were made for
  // it.
  expect([companyId, contactId]).toEqual([rows[0]?._id, expect.any(String)]);
  // This request hasn't been converted. It gets the same two ids because senderOf looks up whoever
  // wrote its e-mail each time it is read.
  const other = await askAs("office", server).read("jobCandidates:get", { candidateId: "request-small" });
  expect(other).toMatchObject({ companyId, contactId });
});

test("of the jobs that wait for their quote, those have been chased whose customer has asked again", async () => {
  const { read, save } = askAs("office", createSampleServer());
  const chased: unknown[] = [];
  for (const candidateId of ["request-small", "request-terrace"]) {
    const { entityId } = await save("jobCandidates:convert", { candidateId, name: candidateId });
    // If the job were missing from the list this would push undefined, which the comparison below
    // tells apart from false.
    chased.push((await read("quotes:owed")).find(({ id }) => id === entityId)?.chased);
  }
  expect(chased).toEqual([false, true]);
});

test("the money that a request names is only for those who see prices", async () => {
  const server = createSampleServer();
  // Both people ask the same server for the same request, so the role is all that differs between
  // the two answers.
  const named = async (as: "office" | "printer") =>
    (await askAs(as, server).read("jobCandidates:get", { candidateId: "request-awning" }))?.evidence;
  expect([await named("office"), await named("printer")]).toEqual([{ quoted_value: 3200 }, undefined]);
});

test("a request counts the answers to its e-mails, too", async () => {
  const server = createSampleServer();
  const { read } = askAs("office", server);
  const count = async () => (await read("jobCandidates:get", { candidateId: "request-flags" }))?.messageCount ?? 0;
  // Taken before the reply is added, as the stored thread is changed further down.
  const before = await count();
  const office = server.store.find(staff, "office");
  if (!office) throw new Error("Nobody can answer.");
  const visit = server.store.visit(office);
  const thread = visit.get(threads, "thread-office-7");
  // The reply goes straight into the thread and the request isn't touched, so the higher count can
  // only come from reading the thread again.
  visit.quietly(({ patch }) => patch(threads, thread._id, withReply(thread, "Twelve, by Friday?", visit)));
  expect([before, await count()]).toEqual([thread.messages.length, thread.messages.length + 1]);
});

test("a request isn't taken for a job that has been deleted", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const { binId = "" } = await save("jobs:remove", { entityId: "job-1045" });
  const request = { candidateId: "request-gate" };
  // The stored request still has its link; asSent leaves it out while the job can't be seen. That
  // is how it can be back after the job is restored, with no write to the request.
  expect((await read("jobCandidates:get", request))?.sameJob).toBeUndefined();
  // The refusal comes from looking up the linked job, which the answer does before it asks for the
  // request as sent.
  await expect(save("jobCandidates:sameJob", { ...request, same: true })).rejects.toThrow("isn't here any more");
  await save("jobs:restoreDeleted", { binId });
  expect((await read("jobCandidates:get", request))?.sameJob).toMatchObject({ entityId: "job-1045" });
});
