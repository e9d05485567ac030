import type { EmailPreview, MailSender } from "@/records/paper-mail";

/** The e-mail itself, where the sheet is for more than its recipients. */
export interface EmailPart {
  senders: MailSender[];
  /** The key of the one that is suggested. */
  sender?: string;
  subject: string;
  body: string;
  /** The user has a signature. */
  signed: boolean;
  attachment?: { name: string; onOpen: () => void };
}

/** The e-mail as the server has prepared it; `onLook` opens what is attached. */
export const emailPart = (preview: EmailPreview, onLook: () => void): EmailPart => ({
  senders: preview.senders ?? [],
  sender: preview.sender,
  subject: preview.subject,
  body: preview.body,
  signed: Boolean(preview.signature || preview.signatureHtml),
  attachment: preview.attachment ? { name: preview.attachment, onOpen: onLook } : undefined,
});
