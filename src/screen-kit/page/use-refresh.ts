import { readToAsk } from "@/screen-kit/dialogs";
import { useAction } from "@/screen-kit/use-action";
import { useInFront } from "./use-in-front";

/** As `useRpc` gives it. */
interface Read {
  refetch: (options: { throwOnError: true }) => Promise<unknown>;
}

/** Reads again. */
export type Refetch = Read["refetch"];

/**
 * What a pull reads again, and what goes along with it: `<Page {...useRefresh(read)}>`. The user hears when it fails,
 * since the old rows stay. Where the failure takes their place (`Live`), plain `useAction(read.refetch)` does.
 */
export function useRefresh(read: Read, others: readonly { refetch: () => unknown }[] = []) {
  const readAgain = () => {
    const shown = read.refetch({ throwOnError: true });
    for (const other of others) other.refetch();
    return shown;
  };
  const inFront = useInFront();
  const { run: onRefresh, busy: refreshing } = useAction(() => readToAsk(readAgain, inFront));
  return { onRefresh, refreshing };
}
