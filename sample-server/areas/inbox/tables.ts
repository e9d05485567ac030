import type { MyRole } from "../../../src/records/access";
import { type Row, table } from "../../engine/table";
import { mayOpen } from "../orgs/roles";
import type { StoredThread } from "./rows";
import { sampleThreads } from "./sample";

export const readsSharedMail = (role: MyRole): boolean => mayOpen(role, "shared-inbox") && role.sharedInbox !== false;

/** People's own mail, the team's, and for those who look after the jobs what they may come across there. */
export const threads = table<StoredThread>("thread", sampleThreads, (thread, { _id, role }) => {
  if (thread.mailbox === "shared" && readsSharedMail(role)) return thread;
  return thread.mailbox === _id || role.editJobs !== false ? thread : undefined;
});

/** Whether the reader of e-mails works; it has one record. */
export const mailReader = table<Row & { works: boolean }>("mail-reader", () => [{ _id: "mail-reader", works: true }]);
