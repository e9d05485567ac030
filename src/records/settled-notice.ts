/** What the server says about a settled job that a change has touched. */
export interface SettledNotice {
  jobId?: string;
  jobName: string;
  message: string;
  offerDuplicate?: boolean;
}
