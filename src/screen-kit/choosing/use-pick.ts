import { useAction, useActions } from "@/screen-kit/use-action";
import { type ChooserRequest, useChooser } from "./chooser";

/**
 * Asks what a setting shall be, and hands over the answer unless the user backs out. The next one can be picked at once.
 *
 * @param of What all of its choices change, when they can't go out side by side.
 */
export function usePick(of?: string) {
  const choose = useChooser();
  const { run: change } = useActions();
  return useAction(async (request: ChooserRequest, use: (key: string) => unknown) => {
    const key = await choose(request);
    if (key !== null) void change(() => use(key), of ?? request.title);
  }).run;
}
