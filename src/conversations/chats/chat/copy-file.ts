import { whichLanded } from "@/app-frame/did-it-land";
import { readNow } from "@/app-frame/use-rpc";

/** Copies a file onto a job or a line. After a lost answer the copy is looked for there, so that nobody makes a second. */
export async function copyOnto<Copy>(
  entityId: string,
  name: string,
  copy: () => Promise<Copy>,
  found: (fileId: string) => Copy,
): Promise<Copy> {
  const copies = async () =>
    (await readNow("artworkFiles:forEntity", { entityId })).files.flatMap((file) =>
      file.name === name ? file._id : [],
    );
  const before = await copies();
  return copy().catch(
    whichLanded(async () => {
      const fileId = (await copies()).find((id) => !before.includes(id));
      return fileId && found(fileId);
    }),
  ) as Promise<Copy>;
}
