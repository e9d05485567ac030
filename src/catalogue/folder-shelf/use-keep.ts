import type { Shelf } from "@/records/folders";
import { useSaid } from "@/screen-kit/toast";
import { useActions } from "@/screen-kit/use-action";
import { keepSuggested } from "./change-folders";

const TIME = 2800;

const asItIs = (name: string) => name;

/** Keeps suggested entries of a shelf and says so in `bar`. `shown` gives a name as the shelf shows it. */
export function useKeep(shelf: Shelf, shown = asItIs) {
  const { say, bar } = useSaid();
  const { run, busy } = useActions();
  const keep = (id: string) =>
    run(async () => {
      const { name } = await keepSuggested(shelf, id);
      say({ text: `Kept: ${shown(name)}`, time: TIME });
    }, id);
  return { keep, busy, bar };
}
