import { showAlert } from "@/platform/alert";
import type { FetchedFile } from "@/platform/download-types";
import { previewFile } from "@/platform/file-preview";
import { openShareSheet } from "@/platform/file-share";
import { DownloadStopped, fileOnPhone } from "./downloads";
import { pagesName } from "./file-names";
import type { FileSource } from "./file-source";

/** Fetches a file, or some of its pages as a PDF, and opens the phone's share sheet. Never fails: it says so itself. */
export async function shareFile(
  source: FileSource,
  name: string,
  mimeType?: string,
  { pages = [] }: { pages?: readonly number[] } = {},
): Promise<void> {
  const title = pagesName(name, pages);
  const type = pages.length > 0 ? "application/pdf" : mimeType;
  await handOn("Couldn't share this file", fileOnPhone(source, title, pages), (file) =>
    openShareSheet(file, title, type),
  );
}

/** Shows a file in the phone's own app for it, or offers to share it where there is none. False after a failure. */
export const openOnPhone = (source: FileSource, title: string, mimeType?: string): Promise<boolean> =>
  handOn("Couldn't open this file", fileOnPhone(source, title), (file) =>
    previewFile(file, mimeType).catch(() => openShareSheet(file, title, mimeType)),
  );

/** What is being handed on, by its download. A second tap joins the first: the phone opens one sheet at a time. */
const underWay = new Map<Promise<FetchedFile>, Promise<boolean>>();

type Open = (file: FetchedFile) => Promise<void>;

function handOn(failure: string, download: Promise<FetchedFile>, open: Open): Promise<boolean> {
  const first = underWay.get(download);
  if (first) return first;
  const work = openOrSay(failure, download, open).finally(() => underWay.delete(download));
  underWay.set(download, work);
  return work;
}

async function openOrSay(failure: string, download: Promise<FetchedFile>, open: Open): Promise<boolean> {
  try {
    await open(await download);
    return true;
  } catch (error) {
    if (!(error instanceof DownloadStopped)) showAlert(failure, "Check your signal and try again.");
    return false;
  }
}
