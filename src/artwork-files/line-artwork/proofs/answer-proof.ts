import { readKey, readNow } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { ArtworkFile } from "@/records/line-files";
import { confirm } from "@/screen-kit/dialogs";
import { editField } from "@/screen-kit/edit/edit-field";
import { checkAsSeen } from "@/screen-kit/saving/as-seen";
import { filesOf } from "../artwork-groups";
import { fileName } from "../artwork-words";
import { isSentBack } from "./proof-state";

/** A file as it is by now; nothing when it is no longer on the line or part. */
export async function fileNow(itemId: string, fileId: string): Promise<ArtworkFile | undefined> {
  const files = filesOf(await readNow("artworkFiles:forItem", { itemId }));
  return files.find(({ _id }) => _id === fileId);
}

/** An approval that crosses with the customer's own wish for changes would wipe it out, and the wrong sign be printed. */
export const sentBackSince = (note?: string): string =>
  // Their words end as they please, so they have a paragraph of their own.
  `They have asked for changes since${note ? `: ${note}\n\n` : ". "}If they approve it all the same, note it again.`;

/** Notes that the customer has approved a proof, once the user has said that they did. */
export async function approveProof(itemId: string, file: ArtworkFile): Promise<void> {
  const { _id: fileId } = file;
  const isSure = await confirm(
    "Record that the customer approved this?",
    `Only if they said yes to "${fileName(file)}" by phone, email or in person. It shows as approved on their link, and once every proof on the line is approved, the line moves on to production.`,
    "Yes, the customer approved it",
    false,
  );
  if (!isSure) return;
  await checkAsSeen(
    fileNow(itemId, fileId),
    (now) => !isSentBack(now) || now.changesRequestedAt === file.changesRequestedAt,
    (now) => sentBackSince(now.approvalNote),
  );
  await save("artworkFiles:approve", { fileId }).catch(
    didItLand(async () => !!(await fileNow(itemId, fileId))?.approvedAt),
  );
}

/** Asks what the customer wants changed. */
export const askForChanges = (itemId: string, file: ArtworkFile): void =>
  editField({
    title: "Customer wants changes",
    label: `What did the customer ask to change on ${fileName(file)}?`,
    value: isSentBack(file) ? file.approvalNote : undefined,
    path: "artworkFiles:requestChanges",
    args: { fileId: file._id },
    key: "note",
    record: {
      of: readKey("artworkFiles:forItem", { itemId }),
      at: ["printFiles", file._id],
      as: "approvalNote",
      changesMore: true,
      takesBack: file.approvedAt ? undefined : { value: "approvedAt", means: "They have approved it since" },
    },
    multiline: true,
    hint: "You're answering for the customer. It shows on their link as sent back, and the line moves to Needs changes.",
  });

/** Puts a print file up for approval that Zovri wasn't sure of. */
export async function sendToCustomer(itemId: string, jobId: string, file: ArtworkFile): Promise<void> {
  const { _id: fileId } = file;
  const isSure = await confirm(
    "Send it to the customer to approve?",
    `Only once you've looked at "${fileName(file)}" and it's right. It goes on their link for them to approve.`,
    "Send to customer",
    false,
  );
  if (!isSure) return;
  await save("printJobs:sendToCustomer", { itemId, fileId }).catch(
    didItLand(async () => {
      const waiting = await readNow("printJobs:toCheck", { projectId: jobId });
      if (waiting.some((one) => one.fileId === fileId)) return false;
      // One that somebody has taken off the line waits no more, either.
      return !!(await fileNow(itemId, fileId)) || undefined;
    }),
  );
}
