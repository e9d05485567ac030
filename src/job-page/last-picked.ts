import type { JobTabKey } from "@/records/job-tabs";

/** The tab last picked on each job, by the job's id. Lasts as long as the app runs. */
export const lastTabs = new Map<string, JobTabKey>();

export type InstallPart = "days" | "site" | "photos";

/** The same for the parts of the Install tab. */
export const lastInstallParts = new Map<string, InstallPart>();
