import { type ChooserRequest, useChooser } from "./chooser";
import { useAction } from "./use-action";

/** Asks what a setting shall be, and hands over the answer unless the user backs out. */
export function usePick() {
  const choose = useChooser();
  return useAction(async (request: ChooserRequest, use: (key: string) => unknown) => {
    const key = await choose(request);
    if (key !== null) await use(key);
  }).run;
}
