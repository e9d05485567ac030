/*
 * Writes a sample e-mail as raw text and reads such text back into its parts. Both directions rely
 * on CRLF line ends and on a blank line between head and body. An attachment is just a name in an
 * X-Attachment header, with no content.
 */
import type { DriveReading } from "../../../src/records/file-readings";

/** An e-mail as a file. */
export const sampleMail = (subject: string): string =>
  [
    "From: Brightwater <shop@brightwater.example>",
    "To: Office <office@zovri.example>",
    `Subject: ${subject}`,
    "Date: Mon, 2 Mar 2026 16:20:00 +1100",
    "X-Attachment: Awning, north side.jpg",
    "MIME-Version: 1.0",
    "Content-Type: text/plain; charset=utf-8",
    "",
    "Hello,",
    "",
    "The awning stays dark green. Please match the sign to it.",
    "",
  ].join("\r\n");

/** A plain e-mail in its parts. */
export function readMail(content: string): DriveReading {
  // Only the first blank line ends the head; later ones belong to the body and are put back when
  // it is joined.
  const [head = "", ...body] = content.split("\r\n\r\n");
  const header = (name: string) => new RegExp(`^${name}: (.*)$`, "im").exec(head)?.[1] ?? "";
  // A missing header is read as "", which the filter drops, so no Cc gives an empty list.
  const people = (name: string) => header(name).split(/,\s*/).filter(Boolean);
  return {
    kind: "email",
    email: {
      subject: header("Subject"),
      from: header("From"),
      to: people("To"),
      cc: people("Cc"),
      sentAt: Date.parse(header("Date")) || undefined,
      attachments: [...head.matchAll(/^X-Attachment: (.*)$/gim)].map(([, name = ""]) => ({ name })),
      body: body.join("\r\n\r\n").replaceAll("\r", ""),
    },
  };
}
