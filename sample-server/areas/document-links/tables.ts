import type { DocumentLinkViews } from "../../../src/records/paper-mail";
import { type Row, table } from "../../engine/table";

/** The customer's page of a quote or invoice, under the paper's id, while it is on. */
export const pageLinks = table<Row & DocumentLinkViews & { token: string }>("page-link", ({ at }) => [
  { _id: "quote-1060-1", token: "pg-4xTqL0", views: 2, lastSeenAt: at(-38, "19:40") },
  { _id: "quote-1061-2", token: "pg-9mWc2e", views: 0 },
  { _id: "invoice-1024-2", token: "pg-Zk81rB", views: 5, lastSeenAt: at(-2, "08:15") },
]);
