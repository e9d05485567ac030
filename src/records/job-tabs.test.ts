/*
 * Pins down which job tabs a role gets, in what order and with which words, and which of them
 * opens. The roles go through the real `roleAccess`, so a change to its defaults shows up here
 * too: a role that names no tabs or pages isn't limited in them, which is why `{ jobFiles: true }`
 * still has the mail.
 */
import type { MyRole } from "./access";
import { jobTabs, shownTab } from "./job-tabs";
import { roleAccess } from "./role-pages";

/**
 * The counts have no say in which tabs there are, so the numbers here don't matter.
 */
const keysOf = (role: MyRole) => jobTabs(roleAccess(role), { lines: 3, threads: 1 }).map(({ key }) => key);

test.each<[string, MyRole, string]>([
  [
    "everything",
    { prices: true, jobFiles: true },
    "overview items production install customer money costs files emails",
  ],
  ["no prices and no files", { jobTabs: ["overview"], pages: [] }, "overview items install files"],
  ["the install alone", { jobTabs: ["install"], prices: true, jobFiles: true }, "items install money files emails"],
  ["one tab", { jobTabs: ["items"], pages: [] }, "items"],
  ["nothing at all", { jobTabs: [], pages: [] }, ""],
])("a role that sees %s", (_what, role, keys) => {
  expect(keysOf(role).join(" ")).toBe(keys);
});

test("counts and words follow the job and the role", () => {
  const tabs = (threads: number) => jobTabs(roleAccess({ jobFiles: true }), { lines: 3, threads });
  const find = (threads: number, key: string) => tabs(threads).find((tab) => tab.key === key);
  expect(find(0, "items")?.count).toBe(3);
  expect(find(0, "emails")?.about).toBe("Emails about this job");
  expect(find(1, "emails")?.about).toBe("1 email conversation about this job");
  expect(find(2, "emails")?.about).toBe("2 email conversations about this job");
  expect(find(0, "files")?.about).toBe("The job sheet, packing list and every file on the job");
});

// Only the first wish given counts: asking for money, which this role lacks, shows the overview
// and not the remembered emails.
test.each([
  { picked: "items", asked: "files", remembered: "emails", shown: "items" },
  { asked: "files", remembered: "emails", shown: "files" },
  { remembered: "emails", shown: "emails" },
  { asked: "money", remembered: "emails", shown: "overview" },
  { shown: "overview" },
])("picked $picked, asked for $asked, remembered $remembered: shows $shown", (wishes) => {
  const tabs = jobTabs(roleAccess({ jobFiles: true }), { lines: 0, threads: 0 });
  expect(shownTab(tabs, wishes.picked, wishes.asked, wishes.remembered)).toBe(wishes.shown);
  expect(shownTab([], wishes.picked, wishes.asked)).toBe("overview");
});
