/*
 * Tells which job a conversation is filed on and gives the actions that change it: start a job,
 * file on one, take it off. It draws no page of its own; useMore puts the actions into menus. The
 * job is worked out from the detail handed in, so a change shows only once a newer detail arrives.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow } from "@/app-frame/reading/use-rpc";
import { useJobCode, useRole } from "@/app-frame/roles";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { codeParts, type JobRecord } from "@/records/jobs";
import type { ThreadDetail } from "@/records/mail";
import { ask, confirm } from "@/screen-kit/dialogs";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { useInFront } from "@/screen-kit/page/use-in-front";
import { jobOf } from "./thread-facts";

export type Filing = ReturnType<typeof useFiling>;

/** Which job a conversation is on, and what can be done about it. */
export function useFiling(detail: ThreadDetail) {
  const { _id: threadId, subject } = detail.thread;
  const { entity } = detail;
  const pickJob = usePickJob();
  const inFront = useInFront();
  const jobCode = useJobCode();
  const mayStartJobs = useRole().page("requests");
  const job = jobOf(detail);
  // May be empty, so the texts below fall back to the job's name.
  const code = job ? jobCode(codeParts(job)) : "";

  // A company that the conversation is filed on goes along as the customer; with any other entity,
  // or none, no customer is sent.
  const startJob = (instead?: "1") =>
    openScreen("/jobs/new", {
      threadId,
      name: subject,
      instead,
      ...(entity?.kind === "company" && { customerId: entity._id, customerName: entity.name }),
    });

  async function fileOnJob(): Promise<void> {
    const picked = await pickJob({
      title: "Which job is it about?",
      // The job it is already on can't be picked again.
      arrange: (jobs) => jobs.filter(({ key }) => key !== job?._id),
    });
    if (!picked) return;
    const entityId = picked.key;
    // An error may mean only that the answer was lost, so the conversation is read again, and the
    // job found there shows whether the move landed.
    await save("jobCandidates:moveThreadToJob", { threadId, entityId }).catch(
      didItLand("inbox:getThread", { threadId }, (now) => now.entity?._id === entityId),
    );
  }

  async function takeOff({ _id: entityId, name }: JobRecord): Promise<void> {
    const message =
      "Its emails and files come off the job, and replies won't be filed there again. It stays in the inbox, ready to file on the right job.";
    if (!(await confirm(`Take this email off ${code || name}?`, message, "Take it off"))) return;
    // After a failed save there may be no answer to take a label from, even though the mail did
    // come off; the title below then uses the code or name.
    const taken = await save("jobCandidates:takeThreadOffJob", { threadId, entityId }).catch(
      // On the job it can be read even from a colleague's mailbox, so one that isn't found is off.
      didItLand(async () => (await readNow("inbox:getThread", { threadId }))?.entity?._id !== entityId),
    );
    await inFront();
    const next = await ask(
      `Taken off ${taken?.label ?? (code || name)}`,
      "File it on the right job, or start a new one from it.",
      { file: "File on a job" },
      { cancelLabel: "Later" },
    );
    // fileOnJob still holds the job from before, so the picker leaves out the very job that the
    // mail was just taken off.
    if (next) await fileOnJob();
  }

  return { job, code, mayStartJobs, startJob, fileOnJob, takeOff };
}
