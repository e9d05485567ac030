import { readNow } from "@/app-frame/reading/use-rpc";
import { whichLanded } from "@/app-frame/saving/did-it-land";
import { nothingIfRefused } from "@/app-frame/server/api-error";

/** What is being copied, by its name and where to. */
const underWay = new Set<string>();

/**
 * Copies a file onto a job or a line. After a lost answer the copy is looked for there by its name, so that nobody makes a
 * second; one of the same name waits until then.
 */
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
  const key = `${entityId} ${name}`;
  if (underWay.has(key)) throw new Error(`“${name}” is still being copied there. Look again in a moment.`);
  underWay.add(key);
  try {
    const before = await copies().catch(nothingIfRefused);
    return await copy().catch(
      whichLanded(async () => {
        if (!before) throw new Error("Nobody knows what was there before.");
        const fileId = (await copies()).find((id) => !before.includes(id));
        return fileId ? found(fileId) : undefined;
      }),
    );
  } finally {
    underWay.delete(key);
  }
}
