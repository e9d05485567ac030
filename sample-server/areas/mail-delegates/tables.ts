import { type Row, table } from "../../engine/table";

/** Somebody lets a colleague read their mail, and answer it. */
interface MailLeave extends Row {
  ownerId: string;
  readerId: string;
}

export const mailLeaves = table<MailLeave>("mail-leave", () => [
  { _id: "mail-leave-grace", ownerId: "owner", readerId: "office" },
]);
