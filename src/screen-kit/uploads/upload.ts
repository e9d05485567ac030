import { format } from "date-fns/format";
import { unlessRefused, unlessSaved } from "@/app-frame/api-error";
import { rpc } from "@/app-frame/server-client";
import { readNow } from "@/app-frame/use-rpc";
import { sizeOnPhone } from "@/platform/file-transfer";
import type { PickedFile } from "@/platform/picked-file";
import { countAsUnderWay } from "@/platform/work-under-way";
import type { FileRole } from "@/records/file-roles";
import type { ChatFile, UploadIntent } from "@/records/uploads";
import { checkSize } from "./file-size";
import { captureOf } from "./pick-photos";
import { type SendOptions, sendBytes } from "./send-bytes";
import { checkStop, untilStopped } from "./stopping";

/** What a file is to the business, and the record or the line that it is kept on. */
export type UploadTarget = { role: FileRole } & ({ entityId: string } | { itemId: string });

/** What is said of a file before its bytes go. */
interface Announced {
  name: string;
  mimeType: string;
  size: number;
}

/** Files of which nobody knows yet whether they are kept, with the ids that they have then. */
const unsure = new WeakMap<PickedFile, string>();

/** Puts a photo or file on a job, a line or another record. Gives the id of the stored file. */
export async function uploadAsset(
  file: PickedFile,
  target: UploadTarget,
  onProgress?: (part: number) => void,
  signal?: AbortSignal,
): Promise<string> {
  const earlier = unsure.get(file);
  // Sent again after a lost answer, the photo would be there twice.
  if (earlier && (await isKept(earlier, target))) return earlier;
  return send(file, "Photo", (about) => rpc("mutation", "artworkFiles:uploadIntent", { ...target, ...about }), {
    options: { onProgress, signal },
    async commit({ fileId, key }, { name, mimeType }) {
      const isOfSite = target.role === "site_photo" || target.role === "completed_photo";
      const capture = isOfSite ? captureOf(file) : undefined;
      unsure.set(file, fileId);
      await rpc("mutation", "artworkFiles:commit", { fileId, key, name, mimeType, ...(capture && { capture }) }).catch(
        unlessSaved(() => isKept(fileId, target)),
      );
      unsure.delete(file);
      return fileId;
    },
  });
}

async function isKept(fileId: string, target: UploadTarget): Promise<boolean | undefined> {
  const entityId = "itemId" in target ? target.itemId : target.entityId;
  const kept = await readNow("artworkFiles:forEntity", { entityId }).catch(unlessRefused);
  return kept?.files.some(({ _id }) => _id === fileId);
}

/** Puts a photo of a certificate with the certificate. Gives the id of the stored file. */
export const uploadCertificatePhoto = (file: PickedFile, inductionId: string, signal?: AbortSignal): Promise<string> =>
  send(
    file,
    "Certificate",
    (about) => rpc("mutation", "venueSite:certificateUploadIntent", { inductionId, ...about }),
    {
      options: { signal },
      async commit({ fileId, key }, { name, mimeType }) {
        await rpc("mutation", "artworkFiles:commit", { fileId, key, name, mimeType });
        return fileId;
      },
    },
  );

/** Sends a file up for a message to the assistant. */
export const uploadChatPhoto = (file: PickedFile, signal?: AbortSignal): Promise<ChatFile> =>
  send(file, "Photo", (about) => rpc("mutation", "assistantFiles:uploadIntent", about), {
    options: { signal },
    commit: ({ fileId, key }) => rpc("mutation", "assistantFiles:commit", { fileId, key }),
  });

interface Flow<Result> {
  commit: (intent: UploadIntent, about: Announced) => Promise<Result>;
  options: SendOptions;
}

/** The way of every upload: announce the file, bring its bytes, have it kept. */
async function send<Result>(
  file: PickedFile,
  what: string,
  announce: (about: Announced) => Promise<UploadIntent>,
  { commit, options }: Flow<Result>,
): Promise<Result> {
  checkSize(file.fileSize);
  const about = {
    name: file.fileName ?? `${what} ${format(new Date(), "dd/MM/yyyy, h:mm:ss aaa")}.jpg`,
    mimeType: file.mimeType ?? "image/jpeg",
    size: file.fileSize ?? sizeOnPhone(file.uri),
  };
  const work = async () => {
    const intent = await untilStopped(announce(about), options.signal);
    await sendBytes({ uri: file.uri, ...about }, intent, options);
    checkStop(options.signal);
    return commit(intent, about);
  };
  return countAsUnderWay(work());
}
