import { router, useNavigation } from "expo-router";
import { gotNoAnswer } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import type { NewJobDate } from "@/records/job-dates";
import type { Day } from "@/records/time";
import { sayError, sayErrorAs } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { addNewJobDates } from "../dates/add-new-job-dates";
import { openJob } from "../open-job";

/** Copies a job, puts the new dates on the copy and opens it. Without a day its dates stay as they are. */
export function useCopyJob(jobId: string, newDates: NewJobDate[]) {
  const navigation = useNavigation();
  return useAction(async (when?: Day) => {
    const { entityId } = await rpc("mutation", "jobs:duplicate", { entityId: jobId, ...(when && { when }) });
    await addNewJobDates(entityId, newDates);
    await refreshReads();
    // Whoever has left the sheet meanwhile is busy with something else.
    if (!navigation.isFocused()) return;
    router.back();
    openJob(entityId);
  }, sayNotCopied);
}

/** A second try after a lost answer would make a second job, so the user is told where to look first. */
function sayNotCopied(error: unknown): void {
  const lookFirst = new Error("Zovri gave no answer. See whether the copy is in your jobs before you try again.");
  if (gotNoAnswer(error)) sayErrorAs("It may be copied already", lookFirst);
  else sayError(error);
}
