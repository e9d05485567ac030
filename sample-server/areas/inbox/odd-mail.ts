/*
 * Holds parts of messages with awkward content, which the samples hand in as a thread's newest.
 */
import type { MailMessage } from "../../../src/records/mail";

/**
 * body is nothing but spaces, so a plain test for truth takes it for text, while the words are in
 * bodyHtml.
 */
export const IN_HTML: Partial<MailMessage> = {
  body: "   ",
  bodyHtml:
    "<style>p { margin: 0 }</style><p>Good morning,</p><p>the plaque is to read:<br>Opened by the Mayor &amp; the children<br/>of St&nbsp;Brendan's</p><p>Warm regards</p>",
  cc: ["office@stbrendans.example"],
};

/**
 * One attachment is deleted and the last has nothing but a name, so a reader of this list has to
 * do without id, size and type.
 */
export const WITH_FILES: Partial<MailMessage> = {
  hasAttachments: true,
  attachmentsFetchedAt: 1,
  attachments: [
    { driveFileId: "file-permit", name: "Footpath permit.pdf", size: 348_160, mimeType: "application/pdf" },
    {
      driveFileId: "stored-street",
      name: "The street.jpg",
      size: 2_411_724,
      mimeType: "image/jpeg",
      thumbnailUrl: "y",
    },
    { driveFileId: "stored-mail", name: "Colour of the awning.eml", size: 900, mimeType: "message/rfc822" },
    { driveFileId: "file-measures", name: "Old measurements.docx", size: 52_000, deleted: true },
    { name: "Shop plan, all floors, with the changes of last week marked in red.dwg" },
  ],
};

/**
 * It says that there are attachments while the list is still empty.
 */
export const FILES_TO_COME: Partial<MailMessage> = { hasAttachments: true, attachments: [] };
