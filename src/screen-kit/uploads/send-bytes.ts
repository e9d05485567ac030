import { putFile, putPiece } from "@/platform/file-transfer";
import type { Transfer } from "@/platform/file-transfer-types";
import type { UploadIntent } from "@/records/uploads";
import { DIDNT_UPLOAD, pieceExchange } from "./piece-exchange";
import { checkStop, pause } from "./stopping";

const TRIES = 5;
/** A connection that has carried nothing for so long is taken for broken. */
const SILENCE = 60_000;

export interface SendOptions {
  /** Hears the share that has gone, up to 1. */
  onProgress?: (part: number) => void;
  signal?: AbortSignal;
}

interface FileToSend {
  uri: string;
  mimeType: string;
  /** In bytes; 0 when it isn't known. */
  size: number;
}

/** Brings a file to where the server wants it, whole or in pieces. */
export async function sendBytes(file: FileToSend, intent: UploadIntent, options: SendOptions = {}): Promise<void> {
  const { pieces, url } = intent;
  const sending =
    pieces && pieces.pieceBytes > 0 && file.size > 0
      ? sendPieces(file, pieces, options)
      : sendWhole(file, url, options);
  await sending.catch((error) => {
    checkStop(options.signal);
    throw error;
  });
}

async function sendWhole(
  { uri, mimeType, size }: FileToSend,
  address: string,
  { onProgress, signal }: SendOptions,
): Promise<void> {
  const tell = size > 0 ? (sent: number) => onProgress?.(Math.min(1, sent / size)) : undefined;
  await watched({ contentType: mimeType, onProgress: tell, signal }, (transfer) =>
    putFile(uri, address, transfer),
  ).catch(() => {
    throw new Error(DIDNT_UPLOAD);
  });
}

async function sendPieces(
  { uri, size }: FileToSend,
  { token, pieceBytes }: NonNullable<UploadIntent["pieces"]>,
  { onProgress, signal }: SendOptions,
): Promise<void> {
  const exchange = await pieceExchange(token, signal);
  try {
    for (let from = 0, piece = 1; from < size; from += pieceBytes, piece += 1) {
      const bytes = Math.min(pieceBytes, size - from);
      const tell = (sent: number) => onProgress?.(Math.min(1, (from + sent) / size));
      await withRetries(signal, async () => {
        const address = await exchange.sign(piece);
        await watched({ onProgress: tell, signal }, (transfer) => putPiece(uri, { from, bytes }, address, transfer));
      });
      tell(bytes);
    }
    await withRetries(signal, exchange.finish);
  } catch {
    exchange.giveUp();
    throw new Error(DIDNT_UPLOAD);
  }
}

/** Tries a step again after 1, 2, 4 and 8 seconds, so that the upload goes on where the connection broke. */
async function withRetries(signal: AbortSignal | undefined, work: () => Promise<void>): Promise<void> {
  for (let attempt = 1; ; attempt += 1) {
    checkStop(signal);
    try {
      return await work();
    } catch (error) {
      if (attempt === TRIES || signal?.aborted) throw error;
      await pause(1_000 * 2 ** (attempt - 1), signal);
    }
  }
}

/** Runs a transfer and ends it when the connection has gone silent. */
async function watched(transfer: Transfer, run: (transfer: Transfer) => Promise<void>): Promise<void> {
  const silent = new AbortController();
  let timer = setTimeout(() => silent.abort(), SILENCE);
  const onProgress = (sent: number) => {
    clearTimeout(timer);
    timer = setTimeout(() => silent.abort(), SILENCE);
    transfer.onProgress?.(sent);
  };
  const signal = transfer.signal ? AbortSignal.any([transfer.signal, silent.signal]) : silent.signal;
  await run({ ...transfer, onProgress, signal }).finally(() => clearTimeout(timer));
}
