import { openScreen } from "@/app-frame/opening/open-screen";
import { showAlert } from "@/platform/alert";
import type { SettledNotice } from "@/records/settled-notice";

const toldJobs = new Set<string>();

/** Tells the user about it, once a job for as long as the app runs. */
export function noteSettled({ jobId, jobName, message, offerDuplicate }: SettledNotice): void {
  if (!jobId || toldJobs.has(jobId)) return;
  toldJobs.add(jobId);
  const duplicate = () => openScreen("/duplicate-job", { id: jobId, name: jobName });
  showAlert(jobName, `${message}\n\nYour change is saved.`, [
    ...(offerDuplicate ? [{ text: "Duplicate it", onPress: duplicate }] : []),
    { text: "Keep editing", style: "cancel" as const },
  ]);
}
