import type { MailConnection } from "../../../src/records/mail";
import { type Row, table } from "../../engine/table";

/** The printer has connected no mailbox, and what the owner once had doesn't count any more. */
export const connections = table<MailConnection & Row>("connection", () => [
  ...[
    { userId: "office", accountEmail: "tom@harbourlanesigns.example" },
    { userId: "owner", accountEmail: "grace@harbourlanesigns.example" },
    { accountEmail: "Dan@HarbourLaneSigns.example" },
  ].map((account, index) => ({
    _id: `connection-${index + 1}`,
    status: "active",
    capabilities: ["mail", "files"],
    ...account,
  })),
  {
    _id: "connection-old",
    status: "revoked",
    capabilities: ["mail"],
    userId: "owner",
    accountEmail: "grace@old.example",
  },
]);
