/*
 * Tests that alerts follow the records they speak of: they go when the matter is dealt with, keep
 * their wording right overnight, and come back when raised again. Each test starts a fresh sample
 * server and reads the open alerts for Home as one or two members of staff. Alerts are checked to
 * be there first, since their absence afterwards would otherwise prove nothing.
 */
import { addDays } from "date-fns/addDays";
import { parseISO } from "date-fns/parseISO";
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import { approvals } from "../agent/tables";
import { threads } from "../inbox/tables";
import { alerts } from "./tables";

// One test below sets a false clock, which would otherwise carry over into the tests after it.
afterEach(() => jest.useRealTimers());

test("an alert has gone once what it tells of is dealt with", async () => {
  const server = createSampleServer();
  const [owner, office] = [askAs("owner", server), askAs("office", server)];
  const open = async ({ read } = owner) =>
    (await read("checks:listAlerts", { status: "open", forHome: true })).map(({ _id }) => _id);
  // Nine days from now, so that the date is no longer close or past.
  const moved = (entityId: string, attribute: string) =>
    owner.save("entities:update", { entityId, attributes: { [attribute]: addDays(Date.now(), 9).getTime() } });
  const all = ["alert-crane", "alert-mail", "alert-approval", "alert-late-job-1044", "alert-late-job-1060"];
  expect(await open()).toEqual(expect.arrayContaining(all));
  expect(await open(office)).toContain("alert-install");

  // Written straight to the store, as only the outcome matters here and not the calls that lead to
  // it.
  server.store.quietly(({ patch }) => {
    patch(approvals, "approval-8", { isDecided: true });
    patch(threads, "thr_frosting", { state: "waiting_on_them" });
  });
  await moved("job-1045", "install_date");
  await moved("job-1054", "install_date");
  await moved("job-1044", "due_date");
  // The job is late by two dates. Moving the due date alone leaves the alert open; it goes only
  // after the delivery date has moved as well.
  expect(await open()).toContain("alert-late-job-1044");
  await moved("job-1044", "delivery_date");
  // A lost job closes its late alert without any date being moved.
  await owner.save("entities:update", { entityId: "job-1060", stage: "lost" });
  expect((await open()).filter((id) => all.includes(id))).toEqual([]);
  expect(await open(office)).not.toContain("alert-install");
});

test("after a night, nothing speaks of the days as they were called before", async () => {
  // Without a zone this is local time. The day is a Wednesday, so the jump below lands on a
  // Thursday.
  jest.useFakeTimers({ now: parseISO("2031-03-05T10:00") });
  const server = createSampleServer();
  // Gathers alerts, approvals and job suggestions for two people and turns each into JSON, so that
  // a word is found in whichever member it stands.
  const waiting = async () => {
    const all = (["owner", "office"] as const).flatMap((as) => {
      const { read } = askAs(as, server);
      return [
        read("checks:listAlerts", { status: "open", forHome: true }),
        read("agent:listApprovals", { status: "pending" }),
        ...["job-1042", "job-1058"].map((jobId) => read("jobSuggestions:job", { jobId, knows: [] })),
      ];
    });
    return (await Promise.all<object[]>(all)).flat().map((one) => JSON.stringify(one));
  };
  expect(await waiting()).toContainEqual(expect.stringContaining("the install is today"));
  // The server stays the same one, so whatever it worded on the first day is read again on the
  // second.
  jest.setSystemTime(parseISO("2031-03-06T10:00"));
  const tomorrow = await waiting();
  expect(tomorrow).toContainEqual(expect.stringContaining("Gala dinner installs on Thursday"));
  // Words that hang on the day of reading would be wrong by now, while a weekday's name still
  // holds.
  expect(tomorrow.filter((words) => /yesterday|this morning|today|tomorrow/i.test(words))).toEqual([]);
});

test("whoever holds a certificate is told before it runs out, until it is renewed", async () => {
  const { read, save } = askAs("installer", createSampleServer());
  const open = async () =>
    (await read("checks:listAlerts", { status: "open", forHome: true })).map(({ title }) => title);
  const aboutLicence = expect.stringMatching(/^Your certificate “.*licence” runs out on /i);
  expect(await open()).toContainEqual(aboutLicence);
  // The renewal is saved as the same kind of certificate with a far-off end date, and the old
  // alert has to go by that alone.
  const licence = { kind: "licence", venueId: null, number: null, note: null, doneOn: null };
  await save("venueSite:saveInduction", { ...licence, expiresOn: "2199-12-31" });
  expect(await open()).not.toContainEqual(aboutLicence);
});

test("whoever deletes an email isn't told of it or its drafted answer any more", async () => {
  const { read, save } = askAs("owner", createSampleServer());
  const open = async () => (await read("checks:listAlerts", { status: "open", forHome: true })).map(({ _id }) => _id);
  expect(await open()).toEqual(expect.arrayContaining(["alert-mail", "alert-approval"]));
  // Two threads are deleted because the emails behind the two alerts are looked for in both.
  for (const threadId of ["thr_frosting", "thread-everything"]) await save("inbox:deleteThread", { threadId });
  expect((await open()).filter((id) => ["alert-mail", "alert-approval"].includes(id))).toEqual([]);
});

test("an alert that somebody has taken on is off everybody's Home, until it is raised once more", async () => {
  const server = createSampleServer();
  const [owner, office] = [askAs("owner", server), askAs("office", server)];
  const seenBy = async ({ read }: typeof owner) =>
    (await read("checks:listAlerts", { status: "open", forHome: true })).find(({ _id }) => _id === "alert-crane");
  await office.save("checks:claimAlert", { alertId: "alert-crane", claim: true });
  // Whoever took it on doesn't see it on their own Home either.
  expect([await seenBy(office), await seenBy(owner)]).toEqual([undefined, undefined]);
  // One millisecond ahead, so that the alert is seen later than it was claimed even if both fall
  // within the same millisecond.
  server.store.quietly(({ patch }) => patch(alerts, "alert-crane", { lastSeenAt: Date.now() + 1 }));
  // Being raised again brings the alert back but doesn't wipe who had claimed it.
  expect(await seenBy(owner)).toMatchObject({ claimedBy: "office" });
});
