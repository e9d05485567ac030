import { DownloadRefused } from "./download-refused";
import type { DownloadOptions, FetchedFile } from "./download-types";

const addresses = new Set<string>();

/** Fetches a file into the browser's memory. Fails with `DownloadRefused` when refused, and when stopped. */
export async function fetchFile(
  address: string,
  _folderName: string,
  name: string,
  { headers, onProgress, signal }: DownloadOptions,
): Promise<FetchedFile> {
  const reply = await fetch(address, { headers, signal });
  if (!reply.ok) throw new DownloadRefused(reply.status);
  if (!reply.body) throw new Error("The server sent nothing.");
  const total = Number(reply.headers.get("content-length") ?? 0);
  let bytes = 0;
  const counting = new TransformStream<Uint8Array, Uint8Array>({
    transform(piece, onwards) {
      bytes += piece.length;
      onProgress(bytes, total);
      onwards.enqueue(piece);
    },
  });
  const content = await new Response(reply.body.pipeThrough(counting), reply).blob();
  signal.throwIfAborted();
  const fetched = URL.createObjectURL(content);
  addresses.add(fetched);
  return { name, address: fetched, contentAddress: fetched, shownAs: content.type };
}

/** Keeps what the server has sent as a file of its own, in place of an earlier one of that name. */
export function writeFetchedFile(
  bytes: Uint8Array<ArrayBuffer>,
  _folderName: string,
  name: string,
  type: string,
): FetchedFile {
  const address = URL.createObjectURL(new Blob([bytes], { type }));
  addresses.add(address);
  return { name, address, contentAddress: address, shownAs: type };
}

export const isStillThere = (_file: FetchedFile): boolean => true;

export function deleteFetchedFiles(): void {
  for (const address of addresses) URL.revokeObjectURL(address);
  addresses.clear();
}
