import { type Query, QueryClient } from "@tanstack/react-query";
import type { QueryPath } from "@/server-calls/all-calls";
import { ApiError, gotNoAnswer } from "./api-error";
import { onLostWrite } from "./server-client";
import { within } from "./time-limit";

/** A write is done this long after the server has saved, also while reads are still being fetched again. */
const WAIT_FOR_READS = 3_000;
/** After a write without an answer only the reads can tell what became of it, so they get more time on bad signal. */
const WAIT_FOR_TRUTH = 10_000;

/** Only what another try may mend at once is tried again by itself. */
const isWorthAnotherTry = (error: Error) =>
  !(error instanceof ApiError && (error.status === 401 || error.ranOutOfTime));

/** The one cache of everything read from the server. It lives in memory and is emptied on every sign-out. */
export const queryCache = new QueryClient({
  defaultOptions: {
    queries: {
      staleTime: 15_000,
      retry: (failures, error) => isWorthAnotherTry(error) && failures < 2,
      networkMode: "always",
    },
    // Nobody asks for a write again once its screen is gone.
    mutations: { networkMode: "always", gcTime: 1_000 },
  },
});

/** When a screen last began to show each read: what lies in front came last. */
const shownSince = new WeakMap<Query, number>();
let showings = 0;
queryCache.getQueryCache().subscribe(({ type, query }) => {
  showings += 1;
  if (type === "observerAdded") shownSince.set(query, showings);
});

/** Marks every read stale and fetches the ones on screen again, in the order in which going back leads to them. */
async function readFromTheFront(): Promise<void> {
  queryCache.invalidateQueries({ refetchType: "none" });
  const onScreen = queryCache.getQueryCache().findAll({ type: "active" });
  onScreen.sort((a, b) => (shownSince.get(b) ?? 0) - (shownSince.get(a) ?? 0));
  await Promise.all(onScreen.map(({ queryKey }) => queryCache.refetchQueries({ queryKey, exact: true })));
}

/** Has what is on screen read again; waits for it, but not for long. */
export async function refreshReads(): Promise<void> {
  await within(WAIT_FOR_READS, readFromTheFront());
}

/** Waits for the reads under way, however long they take. One that fails is done, too. */
export const readsAreIn = (): Promise<void> =>
  queryCache.refetchQueries({ fetchStatus: "fetching" }, { cancelRefetch: false });

/** The same for the reads of one path, whatever their arguments. */
export async function refreshPath(path: QueryPath): Promise<void> {
  await within(WAIT_FOR_READS, queryCache.invalidateQueries({ queryKey: [path] }));
}

/** All but the reads of one path, which a screen has just made. */
export const refreshOtherReads = (path: QueryPath): Promise<void> =>
  queryCache.invalidateQueries({ predicate: ({ queryKey }) => queryKey[0] !== path });

/** Forgets what no screen shows, and reads the rest again. */
export async function readAnew(): Promise<void> {
  queryCache.removeQueries({ type: "inactive" });
  await refreshReads();
}

/** Reads that were tried again, by what they are of, with the count of their answers until then. */
export type TriedAgain = Map<string, number>;

/**
 * Now that the server answers, reads what is missing on screen because it was out of reach or down.
 *
 * @param tried What was read again since the last outage. Without an answer since, it is for the user to try.
 */
export const readMissing = (tried: TriedAgain): Promise<void> =>
  queryCache.refetchQueries({
    type: "active",
    predicate({ state, options, queryHash }) {
      const isMissing = state.status === "error" && options.retry !== false && isOutage(state.error);
      if (!isMissing || tried.get(queryHash) === state.dataUpdateCount) return false;
      tried.set(queryHash, state.dataUpdateCount);
      return true;
    },
  });

const isOutage = (error: Error | null) => gotNoAnswer(error) || (error instanceof ApiError && error.status >= 500);

onLostWrite(async () => {
  await within(WAIT_FOR_TRUTH, readFromTheFront());
});
