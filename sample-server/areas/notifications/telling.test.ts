/*
 * Plays scenes through the sample server: one colleague acts with `save`, and the others'
 * `notifications:feed` shows who was told and in what words. Each test makes its own server, so
 * nothing told in one shows up in another. The feeds come newest first, which is why the tests
 * read index 0 or a small limit straight after an action. The last two tests check the
 * notifications that the sample starts with against the jobs and messages they speak of.
 */
import { differenceInCalendarDays } from "date-fns/differenceInCalendarDays";
import type { MutationPath } from "../../../src/server-calls/all-calls";
import { counted } from "../../../src/words/counted";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { storedFiles } from "../artwork-files/tables";
import { teamMessages } from "../comments/team-chat/tables";
import type { StaffKey } from "../orgs/staff";
import { told } from "./tables";

test("colleagues hear of what concerns them, and nobody of what they did themselves", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const heard = async ({ read }: typeof office) => (await read("notifications:feed", { limit: 2 })).items;

  // The office mentions itself too, but `tell` skips whoever acts. The feed is to hold exactly one
  // item although two are asked for, so the printer must start with none.
  const body = "<@printer> and <@office>, start with <@e:job-1044>";
  // The sample may already have unread chat for the printer, so the test measures the rise by one
  // and not a fixed count.
  const before = (await printer.read("feed:counts")).chatUnread ?? 0;
  await office.save("comments:teamPost", { jobId: "job-1044", body, clientId: "one" });
  expect(await heard(printer)).toMatchObject([
    {
      who: "Tom Whitfield",
      summary: "@Mei Tanaka and @Tom Whitfield, start with Patrol flags and beach signs",
      type: "mention",
      href: "/app/projects/job-1044/chat",
    },
  ]);
  expect((await printer.read("feed:counts")).chatUnread).toBe(before + 1);

  // Now the printer acts and the office listens. Only the newest item is compared, as the office
  // has older ones from the sample.
  await printer.save("usage:changeStock", { stepId: "step-1044-1-3", reason: "None left", materials: [] });
  expect((await heard(office))[0]).toMatchObject({
    who: "Mei Tanaka",
    summary: "changed the stock of Banner: None left",
  });
  const material = { material_type_id: "material-cast-vinyl", options: { finish: "Gloss" } };
  // The reason is made from the new material: its type and the chosen finish become "Cast vinyl
  // Gloss now".
  await printer.save("routes:swap", { stepId: "step-1042-3-3", material });
  expect((await heard(office))[0]).toMatchObject({
    summary: "changed the stock of Window vinyl: Cast vinyl Gloss now",
  });

  const event = { title: "Stocktake", allDay: true, startAt: Date.now(), endAt: Date.now() + 1, people: ["printer"] };
  const plain = { location: null, description: null, visibility: "team", entityId: null, install: false, rrule: null };
  // The printer is among the event's people from the start. With no earlier people to compare,
  // everyone on it except its maker counts as added.
  await office.save("calendar:create", { ...event, ...plain });
  expect((await heard(printer))[0]).toMatchObject({ who: "Tom Whitfield", summary: "put you on “Stocktake”" });

  const people = [{ userId: "printer", part: "any" }];
  await office.save("jobPeople:set", { jobId: "job-1050", people });
  expect((await heard(printer))[0]).toMatchObject({ summary: "put you on this job", jobName: "Shed sign" });

  const install = { jobId: "job-1050", kind: "install", day: "2031-03-06", userIds: ["installer"] };
  const { id } = await office.save("jobDates:add", install);
  // The installer is on the date before and after, so only the printer counts as added: before is
  // [installer], after is [installer, printer]. That is why the installer's feed is to hold the
  // news once, from `jobDates:add`, and not twice.
  await office.save("jobDates:setPeople", { jobId: "job-1050", id, userIds: ["installer", "printer"] });
  const news = { summary: "put you on “Install on Thu 6 Mar”", jobName: "Shed sign" };
  expect(await heard(printer)).toMatchObject([news, { summary: "put you on this job" }]);
  const onInstall = (await heard(askAs("installer", server))).filter(({ summary }) => summary === news.summary);
  expect(onInstall).toHaveLength(1);
});

test("a notification calls its job as the job is called now", async () => {
  const server = createSampleServer();
  const [office, printer] = [askAs("office", server), askAs("printer", server)];
  const entityId = "job-1050";
  await office.save("jobPeople:set", { jobId: entityId, people: [{ userId: "printer", part: "any" }] });
  const called = async () => {
    const [told] = (await printer.read("notifications:feed", { limit: 1 })).items;
    return [told?.jobCode, told?.jobName];
  };
  // Both the stage and the name change after the printer was told. The stored notification holds
  // just the job's id and address, so the feed has to look up the code and name when it is read.
  await office.save("jobs:act", { entityId, action: "change_status", stage: "quoting" });
  await office.save("entities:update", { entityId, name: "Shed signs" });
  expect(await called()).toEqual(["QP1050", "Shed signs"]);
});

test("whoever is on an install, or on its job, hears that it moves", async () => {
  const server = createSampleServer();
  const [office, owner] = [askAs("office", server), askAs("owner", server)];
  const heard = async (who: StaffKey) => (await askAs(who, server).read("notifications:feed", { limit: 1 })).items[0];
  // Kept for comparison: the office moves the install itself, so its newest item must be the same
  // afterwards.
  const before = await heard("office");

  const jobId = "job-1043";
  const { dates } = await office.read("jobDates:list", { jobId });
  const id = dates.find(({ kind }) => kind === "install")?.id;
  const day = "2031-03-06";
  // The hour is given along with the day, so the summary names both: "07:00" is read out as "7:00
  // am".
  await office.save("lineInstalls:changeDay", { jobId, id, kind: "install", day, from: "07:00" });
  const news = { who: "Tom Whitfield", summary: "moved the install to Thu 6 Mar, 7:00 am", jobId };
  for (const who of ["installer", "printer", "owner"] as const) expect(await heard(who)).toMatchObject(news);
  expect(await heard("office")).toEqual(before);

  // A note moves nothing.
  const toldOnce = await heard("owner");
  // The day is sent again, the same as before. Being told must therefore depend on the day
  // differing, not on a day being among the arguments.
  await office.save("jobDates:change", { jobId, id, day, note: "Bring the lift" });
  expect(await heard("owner")).toEqual(toldOnce);

  // While nobody is on a job, the office hears of it.
  const attributes = { install_date: new Date(2031, 2, 7, 9).getTime() };
  // Months count from 0 in `Date`, so 2 is March. Here the install moves through the job's
  // attributes and not through its dates, and the summary gives the day without the hour, though
  // the time stamp has 9 o'clock in it.
  await owner.save("entities:update", { entityId: "job-1047", attributes });
  expect(await heard("office")).toMatchObject({
    summary: "moved the install to Fri 7 Mar",
    jobName: "Surgery windows",
  });
});

test("whoever is on a delivery hears that it moves, and that somebody else does it now", async () => {
  const server = createSampleServer();
  const office = askAs("office", server);
  const heard = async (who: StaffKey, limit: number) =>
    (await askAs(who, server).read("notifications:feed", { limit })).items.map(({ summary }) => summary);
  const jobId = "job-1050";
  const delivery = { jobId, kind: "delivery", day: "2031-03-06", userIds: ["installer"] };
  const { id } = await office.save("jobDates:add", delivery);
  // The order of these steps decides the wording. The installer is put on while the day is
  // Thursday, hears of the move to Friday, and is then taken off a delivery that is named by its
  // new day.
  await office.save("jobDates:change", { jobId, id, day: "2031-03-07" });
  await office.save("jobDates:setPeople", { jobId, id, userIds: ["printer"] });
  expect(await heard("installer", 3)).toEqual([
    "took you off “Delivery on Fri 7 Mar”",
    "moved “Delivery” to Fri 7 Mar",
    "put you on “Delivery on Thu 6 Mar”",
  ]);
  // Removing the date takes off whoever is on it. The printer came on after the move, so the feed
  // has nothing of the move, only being put on and taken off, both with Friday.
  await office.save("jobDates:remove", { jobId, id });
  expect(await heard("printer", 2)).toEqual([
    "took you off “Delivery on Fri 7 Mar”",
    "put you on “Delivery on Fri 7 Mar”",
  ]);
});

// Four ways in which an install can end. Each row gives a call and what it needs besides the job's
// id, and all are to lead to the same news for the installer.
test.each<[string, MutationPath, object]>([
  ["its day is cleared", "entities:update", { attributes: { install_date: null } }],
  ["the job is lost", "jobs:act", { action: "change_status", stage: "lost" }],
  ["the job is archived", "entities:archive", {}],
  ["the job is deleted", "jobs:remove", {}],
])("whoever is on an install hears that it is off when %s", async (_how, path, args) => {
  const server = createSampleServer();
  const [owner, installer] = [askAs("owner", server), askAs("installer", server)];
  const entityId = "job-1050";
  await owner.save("jobDates:add", { jobId: entityId, kind: "install", day: "2031-03-06", userIds: ["installer"] });
  // The id is merged in here, as every call in the table takes the job as `entityId`. Even once
  // the job is deleted, the notification still has to carry that id.
  await owner.save(path, { entityId, ...args });
  const [told] = (await installer.read("notifications:feed", { limit: 1 })).items;
  expect(told).toMatchObject({ summary: "took you off “Install on Thu 6 Mar”", jobId: entityId });
});

test("what a customer answers reaches those who hear of the job, once, and not whoever noted it", async () => {
  const server = createSampleServer();
  const [owner, office] = [askAs("owner", server), askAs("office", server)];
  // Keeps only the news of customers' answers and cuts off the words they share, so that other
  // notifications in the feed don't disturb the exact comparisons below. The high limit keeps
  // older answers from being cut off.
  const heard = async ({ read }: typeof office) =>
    (await read("notifications:feed", { limit: 100 })).items.flatMap(({ summary }) =>
      summary.startsWith("noted that the customer ") ? [summary.slice("noted that the customer ".length)] : [],
    );

  // Nobody is on this job, so the office hears of it.
  const { quoteId, reference } = await office.save("quotes:send", { projectId: "job-1063", unpricedOk: true });
  // The owner notes both answers, so the office may hear of them. Had the office noted them,
  // `tell` would have left it out.
  await owner.save("quotes:accept", { quoteId });
  const onQuote = await office.save("quotes:send", { projectId: "job-1070", unpricedOk: true });
  await owner.save("quotes:decline", { quoteId: onQuote.quoteId });
  expect(await heard(office)).toEqual([`turned down ${onQuote.reference}`, `accepted ${reference}`]);

  // Of this one its lead and the print room do.
  await owner.save("artworkFiles:requestChanges", { fileId: "proof-window", note: "Larger" });
  // Approving a second time changes nothing, so the expected list has a single "approved", above
  // the earlier wish for changes.
  for (const _again of [1, 2]) await owner.save("artworkFiles:approve", { fileId: "proof-window" });
  const { name } = server.store.list(storedFiles, { _id: "proof-window" })[0] ?? {};
  const onProof = [`approved ${name}`, `wants changes to ${name}`];
  expect(await heard(askAs("printer", server))).toEqual(onProof);
  // The office still has the two answers about quotes in its list, so only its newest two are
  // compared.
  expect((await heard(office)).slice(0, 2)).toEqual(onProof);
  // The owner noted every answer in this test, so none may reach the owner.
  expect(await heard(owner)).toEqual([]);
});

test("who hears only of their installs isn't told of proofs, but of what is sent to them", async () => {
  const server = createSampleServer();
  const [owner, printer] = [askAs("owner", server), askAs("printer", server)];
  const heard = async () => (await printer.read("notifications:feed", { limit: 9 })).items.map(({ kind }) => kind);
  await owner.save("artworkFiles:requestChanges", { fileId: "proof-window", note: "Larger" });
  // Told while the role still hears of proofs. It is to stay in the feed after the setting
  // changes, since `tell` asks what a role hears when it adds a notification.
  expect(await heard()).toEqual(["proof.changes"]);

  await owner.save("orgs:setRoleHears", { role: "printing", hears: "installs" });
  await owner.save("artworkFiles:approve", { fileId: "proof-window" });
  await owner.save("comments:teamPost", { jobId: "job-1044", body: "<@printer>?", clientId: "one" });
  const people = [{ userId: "printer", part: "any" }];
  await owner.save("jobPeople:set", { jobId: "job-1050", people });
  // The approval is missing, as the role now hears only of installs. The mention and being put on
  // a job are addressed to the printer, so they come through all the same.
  expect(await heard()).toEqual(["job.added", "chat.mention", "proof.changes"]);
  expect((await printer.read("notifications:mine"))?.hearsKinds).not.toContain("proof.approved");
  // No list at all stands for hearing everything, just as `tell` lets a kind through when
  // `kindsHeardBy` gives nothing.
  expect((await owner.read("notifications:mine"))?.hearsKinds).toBeUndefined();
});

test("the sample's notifications count the days as they were then", async () => {
  // The clock has to be set before the server is made, so that everything the sample counts from
  // today starts at the same fixed moment.
  jest.useFakeTimers({ now: new Date(2031, 2, 6, 10) });
  const { read } = askAs("owner", createSampleServer());
  const { items } = await read("notifications:feed", { limit: 100 });
  const dateOf = async (jobId = "", key = "") =>
    Number((await read("entities:get", { entityId: jobId }))?.attributes?.[key]);
  for (const { kind, at, jobId, summary } of items) {
    if (kind === "job.late") {
      // Counted up to when the notification was made, not up to now. With a due date of 3 March
      // and a notification of 6 March this gives 3.
      const days = differenceInCalendarDays(at, await dateOf(jobId, "due_date"));
      expect(summary).toBe(`${counted(days, "day")} past its due date`);
    }
    if (kind === "job.install_not_ready") {
      // The arguments are the other way round here, as the install lies ahead: from 5 March to an
      // install on 6 March gives 1, which is worded as "tomorrow".
      const days = differenceInCalendarDays(await dateOf(jobId, "install_date"), at);
      expect(summary).toContain(days === 1 ? "is tomorrow" : `is in ${days} days`);
    }
  }
  // Puts the real clock back, or the next test would run in 2031 as well.
  jest.useRealTimers();
});

test("the sample's mentions are as old as the messages that they are in", async () => {
  const server = createSampleServer();
  const [message] = server.store.list(teamMessages).filter(({ body }) => body.includes("who has the long ladder?"));
  const mentions = server.store.list(told, { kind: "chat.mention" });
  // Read from the table itself, as a feed shows one person's notifications only. Everyone
  // mentioned must have the message's own time, to the millisecond.
  expect(mentions.map(({ staffId, at }) => [staffId, at])).toEqual(
    ["office", "owner", "installer"].map((staffId) => [staffId, message?.at]),
  );
});
