import { rpc } from "@/app-frame/server-client";
import { showAlert } from "@/platform/alert";
import { openLink } from "@/platform/links";
import { openFile } from "@/screen-kit/files/open-file";
import { ownPageOf } from "./file-rows";

/** Opens a file that was filed from a mailbox or a shared drive. */
export async function openFiledFile(fileId: string): Promise<void> {
  const { file } = await rpc("query", "files:get", { fileId });
  if (!file || file.archived) {
    showAlert("This file isn't here any more", "It was deleted from where it was kept.");
    return;
  }
  const page = ownPageOf(file);
  if (!page) openFile({ id: file._id, name: file.name, mimeType: file.mimeType }, { from: "email" });
  else if (!(await openLink(page))) sayNotOpened();
}

export const sayNotOpened = (): void => showAlert("Couldn't open this file", "Check your signal and try again.");
