import { phoneRefusal } from "./phone-refusal";

/** Notes when each file was last written. */
class Files extends Map<string, string> {
  readonly written = new Map<string, number>();

  override set(address: string, content: string): this {
    this.written?.set(address, Date.now());
    return super.set(address, content);
  }
}

/** The phone's files by address, in memory. They outlast a restart of the app. */
export const phoneFiles = new Files();

/** What other apps lend to this one for a while. Some know no size, and only pass the bytes on as they come. */
export const lentFiles = new Map<string, { content: string; streams?: boolean }>();

/** How many more steps the phone takes before it goes off in the middle of something. */
export const battery = { stepsLeft: Number.POSITIVE_INFINITY };

/** How many characters a file may still get. Of bytes, a full phone writes what fits and says nothing. */
export const room = { left: Number.POSITIVE_INFINITY };

/** How much of a file was in memory at the same time. */
export const mostBytesRead = { atOnce: 0 };

function step(): void {
  if (battery.stepsLeft <= 0) throw new Error("The phone went off.");
  battery.stepsLeft -= 1;
}

type Piece = string | { uri: string };
const join = (pieces: Piece[]) => pieces.map((piece) => (typeof piece === "string" ? piece : piece.uri)).join("/");

/** Files as Android keeps them: a move over another file deletes that one first. */
class MockFile {
  readonly uri: string;

  constructor(...pieces: Piece[]) {
    this.uri = join(pieces);
  }

  get exists(): boolean {
    return phoneFiles.has(this.uri);
  }

  get size(): number {
    return phoneFiles.get(this.uri)?.length ?? 0;
  }

  /** Many phones only tell the second. */
  get lastModified(): number | null {
    const time = phoneFiles.written.get(this.uri);
    return this.exists && time !== undefined ? Math.floor(time / 1_000) * 1_000 : null;
  }

  get extension(): string {
    return /\.\w+$/.exec(this.uri)?.[0] ?? "";
  }

  get contentUri(): string {
    return this.uri.replace("file:", "content:");
  }

  create({ overwrite = false } = {}): void {
    if (this.exists && !overwrite) throw new Error(`There is a file ${this.uri} already.`);
    phoneFiles.set(this.uri, "");
  }

  textSync(): string {
    const content = phoneFiles.get(this.uri);
    if (content === undefined) throw new Error(`There is no file ${this.uri}.`);
    return content;
  }

  async bytes(): Promise<Uint8Array> {
    return Buffer.from(this.textSync(), "latin1");
  }

  write(given: string | Uint8Array): void {
    if (typeof given !== "string" && !room.left)
      throw phoneRefusal("FileSystemFile.write", "write failed: ENOSPC (No space left on device)", "ERR_UNEXPECTED");
    // Bytes lie there as one character each.
    const content = typeof given === "string" ? given : Buffer.from(given).toString("latin1").slice(0, room.left);
    for (const written of ["", content.slice(0, content.length / 2), content]) {
      step();
      phoneFiles.set(this.uri, written);
    }
  }

  /** Copies as many bytes as a lent file says that it has; one that doesn't know its size ends up empty. */
  async copy(to: MockFile): Promise<void> {
    const lent = lentFiles.get(this.uri);
    const content = lent ? (lent.streams ? "" : lent.content) : this.textSync();
    step();
    phoneFiles.set(to.uri, content);
  }

  moveSync(to: MockFile, { overwrite = false } = {}): void {
    if (this.uri.startsWith("content:")) throw new Error("Content provider file cannot be moved (provider-dependent)");
    if (to.exists && !overwrite) throw new Error(`There is a file ${to.uri} already.`);
    const content = this.textSync();
    step();
    phoneFiles.delete(to.uri);
    step();
    phoneFiles.set(to.uri, content);
    phoneFiles.delete(this.uri);
  }

  open() {
    const content = this.textSync();
    const reading = {
      offset: 0,
      readBytes(length: number) {
        mostBytesRead.atOnce = Math.max(mostBytesRead.atOnce, length);
        const bytes = Buffer.from(content.slice(reading.offset, reading.offset + length), "latin1");
        reading.offset += length;
        return new Uint8Array(bytes);
      },
      close() {},
    };
    return reading;
  }

  async upload(
    address: string,
    options: {
      httpMethod: string;
      headers?: Record<string, string>;
      signal?: AbortSignal;
      onProgress?(gone: { bytesSent: number; totalBytes: number }): void;
    },
  ) {
    const bytes = Buffer.from(this.textSync(), "latin1");
    const { httpMethod: method, headers, signal, onProgress } = options;
    onProgress?.({ bytesSent: bytes.length / 2, totalBytes: bytes.length });
    const { status } = await fetch(address, { method, headers, signal, body: bytes });
    onProgress?.({ bytesSent: bytes.length, totalBytes: bytes.length });
    return { status, body: "", headers: {} };
  }

  delete(): void {
    if (!phoneFiles.delete(this.uri)) throw new Error(`There is no file ${this.uri}.`);
  }

  /** Fetches the address whole. A reply that is no success fails in the phone's own words. */
  static createDownloadTask = jest.fn(
    (
      address: string,
      file: MockFile,
      options?: {
        headers?: Record<string, string>;
        signal?: AbortSignal;
        onProgress?(got: { bytesWritten: number; totalBytes: number }): void;
      },
    ) => ({
      async downloadAsync() {
        const reply = await fetch(address, { headers: options?.headers, signal: options?.signal });
        if (!reply.ok) throw new Error(`Unable to download a file: HTTP ${reply.status}`);
        const content = await reply.text();
        phoneFiles.set(file.uri, content);
        const totalBytes = Number(reply.headers.get("content-length") ?? content.length);
        options?.onProgress?.({ bytesWritten: content.length, totalBytes });
        return file;
      },
    }),
  );
}

/** A folder is there as soon as something lies in it. */
class MockDirectory {
  readonly uri: string;

  constructor(...pieces: Piece[]) {
    this.uri = join(pieces);
  }

  get exists(): boolean {
    return this.list().length > 0;
  }

  get name(): string {
    return this.uri.slice(this.uri.lastIndexOf("/") + 1);
  }

  create(): void {}

  list(): (MockFile | MockDirectory)[] {
    const inside = [...phoneFiles.keys()].filter((uri) => uri.startsWith(`${this.uri}/`));
    const names = inside.map((uri) => uri.slice(this.uri.length + 1).split("/"));
    const folders = new Set(names.flatMap(([name, ...rest]) => (name && rest.length ? [name] : [])));
    const files = names.flatMap(([name, ...rest]) => (name && !rest.length ? [name] : []));
    return [
      ...[...folders].map((name) => new MockDirectory(this, name)),
      ...files.map((name) => new MockFile(this, name)),
    ];
  }

  delete(): void {
    for (const uri of phoneFiles.keys()) if (uri.startsWith(`${this.uri}/`)) phoneFiles.delete(uri);
  }
}

jest.mock("expo-file-system", () => ({
  UploadType: { BINARY_CONTENT: 0, MULTIPART: 1 },
  File: MockFile,
  Directory: MockDirectory,
  Paths: {
    document: { uri: "file:///documents" },
    cache: { uri: "file:///cache" },
    availableDiskSpace: 10_000_000_000,
  },
}));

const mockCopy = async ({ from, to }: { from: string; to: string }) => {
  const lent = lentFiles.get(from);
  if (!lent) throw new Error(`File '${from}' isn't readable.`);
  phoneFiles.set(to, lent.content);
};

jest.mock("expo-file-system/legacy", () => ({ copyAsync: mockCopy }));
