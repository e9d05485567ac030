import type { MeRecord } from "@/records/access";
import type { MailConnection } from "@/records/mail";

/** Whether somebody's own mail comes in. */
export const hasMail = (
  { userId, email }: Pick<MeRecord, "userId" | "email">,
  connections: readonly MailConnection[],
): boolean =>
  connections.some(
    (connection) =>
      connection.status !== "revoked" &&
      connection.capabilities.includes("mail") &&
      (connection.userId
        ? connection.userId === userId
        : connection.accountEmail.toLowerCase() === email.toLowerCase()),
  );
