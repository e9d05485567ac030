import { File, Paths } from "expo-file-system";

/** Copies a picture into the app's documents folder, in place of one of that name, and gives the copy's address. */
export async function keepPicture(address: string, name: string): Promise<string> {
  const copy = new File(Paths.document, name);
  if (copy.exists) copy.delete();
  await new File(address).copy(copy);
  return copy.uri;
}

/** Never fails: what can't be deleted is in nobody's way. */
export function forgetPicture(address: string): void {
  try {
    const file = new File(address);
    if (file.exists) file.delete();
  } catch {}
}
