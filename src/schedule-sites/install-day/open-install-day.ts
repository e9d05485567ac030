import { openScreen } from "@/app-frame/opening/open-screen";

/** What the sheet of one install day is opened with; without an `id` it adds a day. */
export type InstallDayParams = {
  jobId: string;
  id?: string;
  /** Its number among the job's days. */
  n?: string;
  /** "bump_out", or an install. */
  kind?: string;
  title?: string;
  day?: string;
  from?: string;
  to?: string;
  /** How many lines are on it. */
  count?: string;
  /** Left out when the opener doesn't know it; the sheet then looks it up. */
  note?: string;
  /** "1" when the job has no other day. */
  only?: string;
  /** The job's name, for those who come from elsewhere: the sheet then leads to the job. */
  job?: string;
};

export const openInstallDay = (params: InstallDayParams): void => openScreen("/install-day", params);
