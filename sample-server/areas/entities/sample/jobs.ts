import { JOBS_BEHIND_US } from "./jobs-behind-us";
import { JOBS_TO_WIN } from "./jobs-to-win";
import { JOBS_UNDER_WAY } from "./jobs-under-way";

/** The jobs of the usual business. `job-1042` has everything that a job page can show, `job-1050` next to nothing. */
export const SAMPLE_JOBS = [...JOBS_UNDER_WAY, ...JOBS_TO_WIN, ...JOBS_BEHIND_US];
