import { recordProblem } from "@/app-frame/product-analytics";
import type { PickedFile } from "@/platform/picked-file";
import type { ChatFile } from "@/records/uploads";
import { useChooser } from "@/screen-kit/chooser";
import { ask, failureTitle, sayError } from "@/screen-kit/dialogs";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { uploadChatPhoto } from "@/screen-kit/uploads/upload";
import { useAction } from "@/screen-kit/use-action";
import { useKept } from "@/screen-kit/use-kept";
import { type Draft, withFile, withJob } from "./draft";
import { pickJobNamed } from "./pick-job-named";

/** Puts photos, files and the names of jobs into the next message. More can be picked while some still go up. */
export function useAttaching(conversationId: string, change: (turn: (now: Draft) => Draft) => void) {
  const choose = useChooser();
  const pickJob = usePickJob();
  const [goingUp, setGoingUp] = useKept<PickedFile[]>(`files for chat ${conversationId}`, []);
  const { run: attach } = useAction(async () => {
    const from = await choose({
      title: "Add to the message",
      search: false,
      options: [...fromChoices(), { key: "job", label: "Name a job" }],
    });
    if (from === "job") {
      const job = await pickJobNamed(pickJob, "Which job?");
      if (job) change(withJob(job));
    }
    if (!isFrom(from)) return;
    const picked = await pickFrom(from);
    const end = (ended: PickedFile[]) => setGoingUp((all) => all.filter((file) => !ended.includes(file)));
    setGoingUp((all) => [...all, ...picked]);
    uploadInTurn(picked, (file, kept) => {
      change(withFile(kept));
      end([file]);
    })
      .catch(sayError)
      .finally(() => end(picked));
  });
  return { attach, uploads: goingUp.length };
}

/** One after another. A photo from the camera stands nowhere else, so one that fails is only left out by the user. */
async function uploadInTurn(files: PickedFile[], take: (file: PickedFile, kept: ChatFile) => void): Promise<void> {
  for (const [index, file] of files.entries()) {
    const kept = await uploadOrLeaveOut(file, files.length - index);
    if (!kept) return;
    take(file, kept);
  }
}

/** @param left How many haven't gone up, with this one. Those behind it are left out with it. */
async function uploadOrLeaveOut(file: PickedFile, left: number): Promise<ChatFile | undefined> {
  try {
    return await uploadChatPhoto(file);
  } catch (error) {
    recordProblem("Save didn't work", error);
    const waiting = left === 1 ? "1 file hasn't" : `${left} files haven't`;
    const why = error instanceof Error ? error.message : "Something went wrong.";
    const message = `${waiting} gone into your message yet. ${why}`;
    const again = await ask(failureTitle(error), message, { again: "Try again" }, { cancelLabel: "Leave out" });
    return again ? uploadOrLeaveOut(file, left) : undefined;
  }
}
