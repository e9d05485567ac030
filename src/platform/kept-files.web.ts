import { blobAt, isAtHand, keepBlob } from "./picked-blobs.web";

/** The browser has a folder for each address, too. It outlasts a reload of the page, which is the preview's restart. */
const folder = () => navigator.storage.getDirectory();

export async function keepFile(address: string, name: string): Promise<void> {
  const kept = await (await folder()).getFileHandle(name, { create: true });
  const writing = await kept.createWritable();
  await writing.write(blobAt(address));
  await writing.close();
}

/** Where a picked file lies by now; nothing when it is gone. */
export async function findFile(address: string, name: string): Promise<string | undefined> {
  if (isAtHand(address)) return address;
  const kept = await (await folder()).getFileHandle(name).catch(() => undefined);
  const file = await kept?.getFile();
  // It is empty if the page was closed while it was written.
  return file?.size ? keepBlob(file) : undefined;
}

export const forgetFile = async (name: string): Promise<void> => (await folder()).removeEntry(name);
