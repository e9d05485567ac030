/** What the server's mail reader makes of a conversation that may belong to a job. */
export interface MailReading {
  threadId: string;
  subject: string;
  /** "this" when it is about the job. */
  verdict: string;
  likely: boolean;
  summary?: string;
}

/** Some e-mails come without one. */
export const subjectWords = (subject?: string | null): string => subject?.trim() || "(no subject)";
