import { openJob } from "@/app-frame/opening/open-job";
import { openScreen } from "@/app-frame/opening/open-screen";
import { readNow } from "@/app-frame/reading/use-rpc";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { PinnedRecord } from "@/records/chats";
import type { ChatFile } from "@/records/uploads";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { ask, confirm, sayError } from "@/screen-kit/dialogs";
import { openChatFile } from "@/screen-kit/files/open-file";
import { removeFile } from "@/screen-kit/files/remove-file";
import { usePickJob } from "@/screen-kit/jobs/use-pick-job";
import { useAction, useActions } from "@/screen-kit/use-action";
import type { AnswerOf } from "@/server-calls/all-calls";
import { copyOnto } from "./copy-file";
import type { NamedJob } from "./draft";
import { type PickJob, pickJobNamed } from "./pick-job-named";

interface FileInChat {
  conversationId: string;
  file: ChatFile;
  chatJob?: PinnedRecord;
}

/** What the user has decided on, to be carried out. */
type Copying = () => Promise<void>;

/** What can be done with a file of a chat. The chat keeps its own copy. */
export function useFileActions(conversationId: string, chatJob?: PinnedRecord) {
  const choose = useChooser();
  const pickJob = usePickJob();
  const copying = useActions();
  return useAction(async (file: ChatFile) => {
    const given = { conversationId, file, chatJob };
    const way = await choose({
      title: file.name,
      search: false,
      options: [
        { key: "artwork", label: "Use as artwork", subtitle: "Copied onto one of a job's lines, ready to proof" },
        { key: "add", label: "Add to job", subtitle: `Saved in ${chatJob?.name ?? "a job"}'s files` },
        { key: "open", label: "Open" },
      ],
    });
    if (way === "open") openChatFile({ path: file.url, name: file.name, mimeType: file.mimeType });
    if (way !== "artwork" && way !== "add") return;
    const copy = way === "add" ? await chatFileToJob(pickJob, given) : await chatFileAsArtwork(pickJob, choose, given);
    // The next file doesn't wait for this one.
    if (copy) void copying.run(copy);
  }).run;
}

async function chatFileToJob(pickJob: PickJob, given: FileInChat): Promise<Copying | undefined> {
  const job = await pickJobNamed(pickJob, "Which job?", given.chatJob);
  if (!job) return undefined;
  const words = `Saved in ${job.label}'s files, for everyone who can see the job. The chat keeps it too.`;
  const isSure = await confirm("Add to job", words, "Add to job", false);
  return isSure ? () => keepInJob(given, job) : undefined;
}

async function keepInJob({ conversationId, file }: FileInChat, job: NamedJob): Promise<void> {
  const { fileId, name } = file;
  const { jobId } = await copyOnto(
    job.id,
    name,
    () => save("chats:addFileToJob", { conversationId, fileId, jobId: job.id }),
    () => ({ jobId: job.id }),
  );
  const next = await ask(
    "Added to the job",
    `${name} is saved in ${job.label}'s files.`,
    { open: "Open the files" },
    { cancelLabel: "OK" },
  );
  if (next) openJob(jobId, "files");
}

async function chatFileAsArtwork(
  pickJob: PickJob,
  choose: ReturnType<typeof useChooser>,
  given: FileInChat,
): Promise<Copying | undefined> {
  const job = await pickJobNamed(pickJob, "Which job?", given.chatJob);
  if (!job) return undefined;
  let lines: AnswerOf<"artworkFiles:photoLineChoices"> | undefined;
  const options = async () => {
    lines = await readNow("artworkFiles:photoLineChoices", { jobId: job.id });
    return lines.length ? lines.map(({ _id, name }) => ({ key: _id, label: name })) : null;
  };
  const picked = await choose({
    title: "Which line?",
    options: [],
    reading: { options, words: "Loading the lines…" },
    placeholder: "Line name",
  });
  if (lines && !lines.length) {
    const words = `Save it in ${job.label}'s files instead? The chat keeps it too.`;
    const isSure = await confirm("This job has no lines yet", words, "Add to the job's files", false);
    return isSure ? () => keepInJob(given, job) : undefined;
  }
  const line = lines?.find(({ _id }) => _id === picked);
  if (!line) return undefined;
  const words = `Copied onto ${line.name} on ${job.label} as its artwork, ready to proof.`;
  const isSure = await confirm("Use as artwork", `${words} The chat keeps its copy.`, "Use as artwork", false);
  return isSure ? () => putOnLine(given, line._id, words) : undefined;
}

async function putOnLine({ conversationId, file }: FileInChat, lineId: string, words: string): Promise<void> {
  const { fileId, itemId } = await copyOnto(
    lineId,
    file.name,
    () => save("chats:fileToLine", { conversationId, fileId: file.fileId, itemId: lineId }),
    (copyId) => ({ fileId: copyId, itemId: lineId }),
  );
  showAlert("Used as artwork", words, [
    { text: "Undo", style: "destructive", onPress: () => takeOff(fileId, itemId) },
    { text: "OK", style: "cancel" },
    { text: "Open line", onPress: () => openScreen("/jobs/line", { id: itemId }) },
  ]);
}

const takeOff = (fileId: string, lineId: string) =>
  removeFile(fileId, lineId).then(() => showAlert("Taken off the line again"), sayError);
