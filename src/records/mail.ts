/** What the server's mail reader makes of a conversation that may belong to a job. */
export interface MailReading {
  threadId: string;
  subject: string;
  /** "this" when it is about the job. */
  verdict: string;
  likely: boolean;
  summary?: string;
}
