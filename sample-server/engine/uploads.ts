import { randomUUID } from "node:crypto";
import type { StoredFile } from "../../src/records/files";
import type { UploadIntent } from "../../src/records/uploads";
import { Refusal } from "./refusal";

/** A larger file goes up in pieces of this size. */
const PIECE_BYTES = 8 * 1024 * 1024;

/** What was said of a file before its bytes came. */
export type AnnouncedFile = Required<Pick<StoredFile, "name" | "mimeType">> &
  Pick<StoredFile, "role" | "itemId" | "uploadedBy"> & {
    /** The record that it is for. */
    entityId?: string;
    /** The certificate that it shows. */
    certificateId?: string;
  };

export interface Content {
  bytes: Uint8Array<ArrayBuffer>;
  type: string;
}

interface Upload {
  fileId: string;
  file: AnnouncedFile;
  size: number;
  pieces: Map<number, Uint8Array<ArrayBuffer>>;
  isWhole: boolean;
}

/** The bytes of uploaded files: those on their way, by their key, and those kept, by the file's id. */
export class Uploads {
  private readonly onTheirWay = new Map<string, Upload>();
  private readonly kept = new Map<string, Content & { file: AnnouncedFile }>();

  /** `origin` is where this server is reached: the bytes come to an address of their own. */
  announce(file: AnnouncedFile, size: number, origin: string): UploadIntent {
    const key = randomUUID();
    const fileId = `uploaded-${randomUUID()}`;
    this.onTheirWay.set(key, { fileId, file, size, pieces: new Map(), isWhole: false });
    const url = `${origin}/api/uploads/${key}`;
    return { fileId, key, url, ...(size > PIECE_BYTES && { pieces: { token: key, pieceBytes: PIECE_BYTES } }) };
  }

  private arriving(key: string): Upload {
    const upload = this.onTheirWay.get(key);
    if (!upload) throw new Refusal(404, "This upload isn't known, or it was given up.");
    return upload;
  }

  check(key: string): void {
    this.arriving(key);
  }

  putWhole(key: string, bytes: Uint8Array<ArrayBuffer>): void {
    const upload = this.arriving(key);
    upload.pieces = new Map([[1, bytes]]);
    upload.isWhole = true;
  }

  putPiece(key: string, piece: number, bytes: Uint8Array<ArrayBuffer>): void {
    this.arriving(key).pieces.set(piece, bytes);
  }

  finish(key: string): void {
    const upload = this.arriving(key);
    const wanted = Math.ceil(upload.size / PIECE_BYTES);
    for (let piece = 1; piece <= wanted; piece += 1)
      if (!upload.pieces.has(piece)) throw new Refusal(409, `Piece ${piece} hasn't arrived.`);
    upload.isWhole = true;
  }

  giveUp(key: string): void {
    this.onTheirWay.delete(key);
  }

  /** Keeps what has arrived whole, and gives what was said of it; anything else is refused. */
  commit(fileId: string, key: string): AnnouncedFile {
    const upload = this.arriving(key);
    const pieces = [...upload.pieces].sort(([one], [other]) => one - other).map(([, bytes]) => bytes);
    const bytes = Buffer.concat(pieces);
    if (upload.fileId !== fileId || !upload.isWhole || (upload.size > 0 && bytes.length !== upload.size))
      throw new Refusal(422, "That file hasn't arrived whole. Send it again.");
    this.kept.set(fileId, { bytes: new Uint8Array(bytes), type: upload.file.mimeType, file: upload.file });
    this.onTheirWay.delete(key);
    return upload.file;
  }

  find(fileId: string) {
    return this.kept.get(fileId);
  }
}
