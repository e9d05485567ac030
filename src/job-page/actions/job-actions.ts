import type { JobRecord } from "@/records/jobs";
import type { InstallerLink } from "@/records/portal";

export interface JobActions {
  /** Opens the menu of what can be done to the job as a whole. */
  more: () => void;
  sendToInstaller: () => void;
  /** The installer's link is being made or replaced. */
  linkBusy: boolean;
}

/** What can be done to a job as a whole. There is nothing to choose yet. */
export const useJobActions = (_job: JobRecord, _installerLink?: InstallerLink): JobActions => ({
  more: () => {},
  sendToInstaller: () => {},
  linkBusy: false,
});
