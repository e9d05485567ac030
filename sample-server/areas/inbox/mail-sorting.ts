import type { MailSortingProgress } from "../../../src/records/mail";
import type { Instant } from "../../../src/records/time";
import type { Visit } from "../../engine/store";
import { type Row, table } from "../../engine/table";

/** New mail is read one after another from when somebody first asks how far that has come. */
const batches = table<Row & { startedAt: Instant; emails: number }>("mail-batch", () => [
  { _id: "mail-batch", startedAt: Date.now(), emails: 1234 },
]);

/** How long one takes, in milliseconds. */
const TAKES = 300;

export function mailSorting({ list, now }: Visit): MailSortingProgress {
  const [batch] = list(batches);
  if (!batch) return {};
  const read = Math.min(Math.floor((now - batch.startedAt) / TAKES), batch.emails);
  return { read, toRead: batch.emails - read };
}
