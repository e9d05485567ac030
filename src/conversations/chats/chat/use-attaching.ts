import { useState } from "react";
import type { PickedFile } from "@/platform/picked-file";
import type { ChatFile } from "@/records/uploads";
import { useChooser } from "@/screen-kit/chooser";
import { sayError } from "@/screen-kit/dialogs";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { uploadChatPhoto } from "@/screen-kit/uploads/upload";
import { useAction } from "@/screen-kit/use-action";
import { type Draft, withFile, withJob } from "./draft";
import { pickJobNamed } from "./pick-job-named";

/** Puts photos, files and the names of jobs into the next message. More can be picked while some still go up. */
export function useAttaching(change: (turn: (now: Draft) => Draft) => void) {
  const choose = useChooser();
  const pickJob = usePickJob();
  const [goingUp, setGoingUp] = useState<PickedFile[]>([]);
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

/** The first that fails ends it; those before it stay. */
async function uploadInTurn(files: PickedFile[], take: (file: PickedFile, kept: ChatFile) => void): Promise<void> {
  for (const file of files) take(file, await uploadChatPhoto(file));
}
