import { actionMenu } from "./action-menu";
import { deletedWords } from "./deleted-words";

const live = { onHold: false, archived: false, hasInstallerLink: false };
const anybody = { runJobs: false, manager: false };
const office = { runJobs: true, manager: false };

test.each([
  ["someone on the tools", anybody, live, "chat, history"],
  ["a manager who doesn't run jobs", { runJobs: false, manager: true }, live, "chat, history, delete"],
  ["the office", office, live, "chat, hold, copy, template, history, archive"],
  [
    "an owner, on an archived job with an installer's link",
    { runJobs: true, manager: true },
    { onHold: true, archived: true, hasInstallerLink: true },
    "chat, hold, copy, template, rotate-link, revoke-link, history, unarchive, delete",
  ],
])("the menu of %s", (_, role, job, keys) => {
  expect(
    actionMenu(role, job)
      .map(({ key }) => key)
      .join(", "),
  ).toBe(keys);
});

test("a job on hold is taken off hold", () => {
  const labels = (onHold: boolean) => actionMenu(office, { ...live, onHold }).map(({ label }) => label);
  expect(labels(true)).toContain("Take off hold");
  expect(labels(false)).toContain("Put on hold");
});

const now = new Date(2025, 2, 5, 16).getTime();
const deleted = { name: "Shed sign", deletedAt: now - 2 * 86_400_000, daysLeft: 12, mayBringBack: true, binId: "bin" };

test.each([
  [
    { number: 1050, deletedBy: "Grace" },
    "1050 Shed sign. Deleted 2 days ago by Grace. It waits in Deleted jobs for 12 more days, then it's gone for good.",
  ],
  [
    { daysLeft: 0, mayBringBack: false },
    "Shed sign. Deleted 2 days ago. It waits in Deleted jobs for one more day, then it's gone for good. An owner or admin can bring it back.",
  ],
])("a deleted job with %j", (members, words) => {
  expect(deletedWords({ ...deleted, ...members }, now)).toBe(words);
});
