import { answers, query, text } from "./call";

/** The numbers of jobs, quotes and invoices. */
export const numbersCalls = {
  /** The job that a number, a job's code or a link from its sheet names. */
  "numbers:find": query({ text }, answers<{ entityId: string } | null>()),
};
