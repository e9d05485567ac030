import type { Shelf } from "@/records/folders";
import { useSaid } from "@/screen-kit/toast";
import { useAction } from "@/screen-kit/use-action";
import { keepSuggested } from "./change-folders";

const TIME = 2800;

const asItIs = (name: string) => name;

/** Keeps suggested entries of a shelf and says so in `bar`. `shown` gives a name as the shelf shows it. */
export function useKeep(shelf: Shelf, shown = asItIs) {
  const { say, bar } = useSaid();
  const { run: keep, busy } = useAction(async (id: string) => {
    const { name } = await keepSuggested(shelf, id);
    say({ text: `Kept: ${shown(name)}`, time: TIME });
  });
  return { keep, busy, bar };
}
