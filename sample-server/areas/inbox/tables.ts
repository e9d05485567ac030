import { type Row, table } from "../../engine/table";
import { mayOpen } from "../orgs/roles";
import type { StoredThread } from "./rows";
import { sampleThreads } from "./sample";

export const threads = table<StoredThread>("thread", sampleThreads, (thread, { role }) =>
  mayOpen(role, "inbox") ? thread : undefined,
);

/** Whether the reader of e-mails works; it has one record. */
export const mailReader = table<Row & { works: boolean }>("mail-reader", () => [{ _id: "mail-reader", works: true }]);
