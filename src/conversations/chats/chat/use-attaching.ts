import type { PickedFile } from "@/platform/picked-file";
import { useShared } from "@/platform/shared-value";
import type { ChatFile } from "@/records/uploads";
import { useChooser } from "@/screen-kit/chooser";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { fromChoices, isFrom, pickFrom } from "@/screen-kit/pick-files";
import { uploadChatPhoto } from "@/screen-kit/uploads/upload";
import { uploadQueues } from "@/screen-kit/uploads/upload-queue";
import { addUploads } from "@/screen-kit/uploads/use-uploads";
import { useAction } from "@/screen-kit/use-action";
import { type Draft, withFile, withJob } from "./draft";
import { pickJobNamed } from "./pick-job-named";

interface GoingUp {
  file: PickedFile;
  /** Puts it into the message. */
  take: (kept: ChatFile) => void;
}

/** By chat. A photo from the camera stands nowhere else, so one that fails is only left out by the user. */
const filesFor = uploadQueues<GoingUp>({
  send: async ({ file, take }, _chat, _onPart, signal) => take(await uploadChatPhoto(file, signal)),
  afterwards: async () => {},
});

/** Puts photos, files and the names of jobs into the next message. More can be picked while some still go up. */
export function useAttaching(conversationId: string, change: (turn: (now: Draft) => Draft) => void) {
  const choose = useChooser();
  const pickJob = usePickJob();
  const files = filesFor(conversationId);
  const { underWay, left } = useShared(files.state);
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
    const take = (kept: ChatFile) => change(withFile(kept));
    const picked = (await pickFrom(from)).map((file) => ({ file, take }));
    addUploads(files, picked, "your message", false);
  });
  return { attach, uploads: underWay ? underWay.total - underWay.number + 1 : left };
}
