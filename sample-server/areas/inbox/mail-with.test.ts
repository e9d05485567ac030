/*
 * Checks who finds which mail through contacts, search, jobs and the team's Activity, by making
 * the same calls as different members of staff.
 */
import { askAs } from "../../ask-as";
import { createSampleServer } from "../../server";
import type { StaffKey } from "../orgs/staff";

test.each(["person-ruth", "company-riverside"])("%s has the e-mails that were filed nowhere, too", async (entityId) => {
  const { read } = askAs("office", createSampleServer());
  const { threads = [] } = (await read("entities:getDetail", { entityId })) ?? {};
  // One of the two is filed on the company and the other on nothing, so the second is found by the
  // address of its writer.
  expect(threads.map(({ subject }) => subject)).toEqual(expect.arrayContaining(["Bins", "Wharf signs: everything"]));
});

test.each<[StaffKey, boolean]>([
  ["office", true],
  ["printer", false],
])("what is in Tom's own mailbox and on no job is found by the %s: %s", async (as, isFound) => {
  const { read } = askAs(as, createSampleServer());
  // It is filed on a company but on no project, so of the rules in isSeen only the one about
  // mailboxes can let somebody read it.
  const threadId = "thread-cafe-2";
  const { threads: found = [] } = await read("search:palette", { text: "Invoice for the new menu", perGroup: 9 });
  const { threads: withAmira = [] } = (await read("entities:getDetail", { entityId: "person-amira" })) ?? {};
  const { threadIds: forJob } = await read("inbox:mailToReadForJob", { entityId: "job-1042" });
  const idsOf = (all: { _id: string }[]) => all.map(({ _id }) => _id);
  for (const ids of [idsOf(found), idsOf(withAmira), forJob]) expect(ids.includes(threadId)).toBe(isFound);
});

test("the team's Activity names neither somebody's own mail nor their private requests", async () => {
  const server = createSampleServer();
  const { save } = askAs("office", server);
  await save("inbox:deleteThread", { threadId: "thread-office-4" });
  await save("inbox:markSpam", { threadId: "thread-office-8" });
  await save("jobCandidates:notAJob", { candidateId: "request-small", reason: "personal" });
  const { entries } = await askAs("owner", server).read("timeline:team");
  const latest = entries.slice(0, 3).map(({ summary }) => summary);
  // Sorting makes the check independent of the order of the three among themselves.
  expect(latest.sort()).toEqual(["deleted an email", "marked a sender as spam", "set a private request aside"]);
  expect(entries.flatMap(({ thread }) => thread?._id ?? [])).not.toContain("thread-office-1");
});
