import type { JobTabKey } from "@/records/job-tabs";
import { openScreen } from "./open-screen";

export type JobParams = {
  id: string;
  tab?: string;
  /** "directions" opens the way to the job at once. */
  go?: string;
};

/** Opens a job on the tab last picked there, or on the given one. */
export const openJob = (id: string, tab?: JobTabKey) => openScreen("/jobs/[id]", { id, tab } satisfies JobParams);
