import { useEffect } from "react";
import { useShared } from "@/platform/shared-value";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { forgetUploads, keptUploads } from "@/screen-kit/uploads/kept-uploads";
import { fromChoices, isFrom } from "@/screen-kit/uploads/pick-files";
import { pickUploads } from "@/screen-kit/uploads/pick-uploads";
import { useUploads } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { type Draft, withFile, withJob } from "./draft";
import { pickJobNamed } from "./pick-job-named";

/** Puts photos, files and the names of jobs into the next message. More can be picked while some still go up. */
export function useAttaching(conversationId: string, change: (turn: (now: Draft) => Draft) => void) {
  const choose = useChooser();
  const pickJob = usePickJob();
  const uploads = useUploads(conversationId, "into the message");
  useArrivals(conversationId, change);
  const { run: attach, busy: attaching } = useAction(async () => {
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
    await pickUploads({ at: conversationId, name: "your message", to: { conversationId } }, from);
  });
  return { attach, attaching, uploads };
}

/** Puts what has gone up into the message, also what did so while the user was elsewhere. */
function useArrivals(conversationId: string, change: (turn: (now: Draft) => Draft) => void): void {
  const uploads = useShared(keptUploads);
  useEffect(() => {
    for (const { id, at, arrived } of uploads) {
      if (at !== conversationId || !arrived) continue;
      change(withFile(arrived));
      forgetUploads((upload) => upload.id === id);
    }
  });
}
