/*
 * Puts picked files to an address, whole or in pieces, from the blobs that their addresses stand
 * for. Both ways end in one request, which succeeds only for a status from 200 to 299 and fails
 * for any other, for a broken connection and for a stop.
 */
import type { Piece, Transfer } from "./file-transfer-types";
import { blobAt } from "./picked-blobs.web";

export const sizeOnPhone = (uri: string): number => blobAt(uri).size;

export const putFile = (uri: string, address: string, transfer?: Transfer): Promise<void> =>
  put(blobAt(uri), address, transfer);

/** The browser reads a slice only when it is sent. */
export const putPiece = (uri: string, { from, bytes }: Piece, address: string, transfer?: Transfer): Promise<void> =>
  put(blobAt(uri).slice(from, from + bytes), address, transfer);

/** The older kind of request, since only that tells how much has gone. */
function put(body: Blob, address: string, { contentType, onProgress, signal }: Transfer = {}): Promise<void> {
  return new Promise((resolve, reject) => {
    const request = new XMLHttpRequest();
    request.open("PUT", address);
    if (contentType) request.setRequestHeader("content-type", contentType);
    request.upload.onprogress = ({ loaded }) => onProgress?.(loaded);
    request.onload = () =>
      request.status >= 200 && request.status < 300
        ? resolve()
        : reject(new Error(`The address answered ${request.status}.`));
    request.onerror = () => reject(new Error("The connection broke."));
    request.onabort = () => reject(new Error("The upload was stopped."));
    // A signal that was stopped earlier sends no event any more. Throwing in here rejects the
    // promise before anything is sent.
    signal?.throwIfAborted();
    signal?.addEventListener("abort", () => request.abort());
    request.send(body);
  });
}
