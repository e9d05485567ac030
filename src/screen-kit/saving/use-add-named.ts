import { readNow } from "@/app-frame/reading/use-rpc";
import { useAddOnce } from "@/app-frame/saving/use-add-once";

interface Listed {
  _id?: string;
  key?: string;
  name: string;
}

const isListed = (value: unknown): value is Listed => typeof value === "object" && value !== null && "name" in value;

/** Adds something by its name, once. `list` is the `readKey`, in JSON, of the read in which it then stands. */
export function useAddNamed(list: string) {
  const { add } = useAddOnce<Listed, string>({
    read: async () => {
      const [path, args] = JSON.parse(list);
      const answer = await readNow(path, args);
      return Object.values(answer ?? {})
        .flat()
        .filter(isListed);
    },
    // A folder is known by its name alone.
    idOf: ({ _id, key, name }) => _id ?? key ?? name,
    isFrom: ({ name }, sent) => name.trim() === sent.trim(),
  });

  return async (name: string, save: () => Promise<unknown>): Promise<void> => {
    const added = await add(name, save);
    if (added.entry && added.sent !== name)
      throw new Error(`“${added.sent}” was added after all. Save again to add “${name}”, too.`);
  };
}
