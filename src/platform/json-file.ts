import { File, Paths } from "expo-file-system";

const fileOf = (name: string) => new File(Paths.document, name);

/** Where new content is written before it takes the old one's place. */
const newFileOf = (name: string) => fileOf(`${name}.new`);

/**
 * What a small file in the app's documents folder holds, or nothing when there is none that can be read. It may be
 * from an older version of the app: check it before use. Reading and writing end before anybody else's turn comes.
 */
export function readJson(name: string): unknown {
  // The phone removes the old file before it moves the new one there. Cut off in between, the new one stands alone.
  return parse(fileOf(name)) ?? parse(newFileOf(name));
}

function parse(file: File): unknown {
  try {
    return JSON.parse(file.textSync());
  } catch {
    return undefined;
  }
}

/** Replaces the whole file. Fails when it can't; also then the file holds the old content or the new, never half. */
export function writeJson(name: string, value: unknown): void {
  const written = newFileOf(name);
  written.write(JSON.stringify(value));
  written.moveSync(fileOf(name), { overwrite: true });
}

/** Works on a full phone, too. */
export function deleteJson(name: string): void {
  for (const file of [newFileOf(name), fileOf(name)]) if (file.exists) file.delete();
}
