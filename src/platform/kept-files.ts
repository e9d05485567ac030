import { File, Paths } from "expo-file-system";
import { makeFolder } from "./folders";

const FOLDER = "picked";
const keptFile = (name: string) => new File(Paths.document, FOLDER, name);

/**
 * Moves a picked file out of the cache, which the phone clears when it runs out of room, into the app's own folder. That
 * takes no room, and is done before anybody else's turn comes.
 */
export async function keepFile(address: string, name: string): Promise<void> {
  makeFolder(FOLDER);
  new File(address).moveSync(keptFile(name));
}

/** Where a picked file lies by now; nothing when it is gone. */
export const findFile = async (address: string, name: string): Promise<string | undefined> =>
  [keptFile(name), new File(address)].find(({ exists }) => exists)?.uri;

export async function forgetFile(name: string): Promise<void> {
  const file = keptFile(name);
  if (file.exists) file.delete();
}
