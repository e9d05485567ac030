import { File, Paths, UploadType } from "expo-file-system";
import type { Piece, Transfer } from "./file-transfer-types";
import { randomId } from "./random-id";

/** The size of a file on the phone in bytes; 0 when it can't be read. */
export const sizeOnPhone = (uri: string): number => new File(uri).size ?? 0;

/** Puts a whole file to an address; it is never in memory as a whole. Fails for a reply that isn't a success. */
export async function putFile(uri: string, address: string, transfer: Transfer = {}): Promise<void> {
  const { contentType, onProgress, signal } = transfer;
  const { status } = await new File(uri).upload(address, {
    httpMethod: "PUT",
    uploadType: UploadType.BINARY_CONTENT,
    headers: contentType ? { "content-type": contentType } : {},
    onProgress: ({ bytesSent }) => onProgress?.(bytesSent),
    signal,
  });
  if (status < 200 || status > 299) throw new Error(`The address answered ${status}.`);
}

/** Puts one piece. The phone uploads whole files only, so the piece lies in one of its own meanwhile. */
export async function putPiece(uri: string, piece: Piece, address: string, transfer?: Transfer): Promise<void> {
  const copy = new File(Paths.cache, `zovri-piece-${Date.now()}-${randomId()}`);
  try {
    copy.write(readPiece(uri, piece));
    // A full phone writes what fits, and says nothing.
    if (copy.size !== piece.bytes) throw new Error("The piece isn't whole.");
    await putFile(copy.uri, address, transfer);
  } finally {
    deleteQuietly(copy);
  }
}

function readPiece(uri: string, { from, bytes }: Piece): Uint8Array {
  const reading = new File(uri).open();
  try {
    reading.offset = from;
    return reading.readBytes(bytes);
  } finally {
    reading.close();
  }
}

function deleteQuietly(file: File): void {
  try {
    file.delete();
  } catch {
    // The phone clears the cache folder by itself.
  }
}
