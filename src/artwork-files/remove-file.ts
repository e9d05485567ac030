import { unlessGone } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { readNow } from "@/app-frame/use-rpc";

/** Takes a file off for everyone. `entityId` is the record that it is kept on, where that is known. */
export const removeFile = (fileId: string, entityId?: string) =>
  save("artworkFiles:remove", { fileId }).catch(
    unlessGone(async () => {
      if (!entityId) return undefined;
      const { files } = await readNow("artworkFiles:forEntity", { entityId });
      return files.every(({ _id }) => _id !== fileId);
    }),
  );
