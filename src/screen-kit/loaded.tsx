import { type ReactElement, type ReactNode, useState } from "react";
import { isOutage } from "@/app-frame/reading/query-cache";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Live } from "./live";
import { Loading, Problem } from "./screen-states";

interface LoadedProps<Answer> {
  /** As `useRpc` gives it. */
  read: { data: Answer | undefined; error: Error | null; errorUpdateCount?: number; refetch: () => unknown };
  /** Stands where the server answers that there is nothing; as a rule an `Empty` that says what is gone. */
  gone?: ReactElement;
  /** Only worth seeing as it is now: see `Live`. */
  live?: boolean;
  /** What stands below it can be tapped, and moves down when it comes in. */
  pushesOn?: boolean;
  children: (answer: NonNullable<Answer>) => ReactNode;
}

/**
 * What a read brings, once it is there; until then that it is on its way, or that it failed with a way to try again.
 * `<Loaded read={useRpc("jobDates:list", { jobId })}>{({ dates }) => …}</Loaded>`
 */
export function Loaded<Answer>({ read, gone, live = false, pushesOn = false, children }: LoadedProps<Answer>) {
  const { data, refetch } = read;
  const failure = useFailure(read);
  usePushesOn(pushesOn && data !== undefined);
  if (data != null) return live ? <Live read={read}>{children(data)}</Live> : children(data);
  if (data === null) return gone ?? <Problem retry={refetch} />;
  return failure ? <Problem error={failure} retry={refetch} /> : <Loading />;
}

/** Tells that a read has failed where what it brings stands all around; nothing once that is there. */
export function Failed({ read }: { read: LoadedProps<unknown>["read"] }) {
  const failure = useFailure(read);
  const isMissing = read.error !== null || read.data === undefined;
  return failure && isMissing ? <Problem error={failure} retry={read.refetch} /> : null;
}

/** Why a read has failed. It stays while that is tried again, so that the button doesn't go from under the thumb. */
export function useFailure({
  error,
  errorUpdateCount,
}: Pick<LoadedProps<unknown>["read"], "error" | "errorUpdateCount">) {
  const [lastError, setLastError] = useState(error);
  if (error && error !== lastError) setLastError(error);
  return error ?? (errorUpdateCount ? lastError : null);
}

/** A read that a screen can do without: where the server refuses it, `instead` takes the place of its answer. */
export function useUnlessRefused<Answer, Instead>(
  read: LoadedProps<Answer>["read"],
  instead: Instead,
): LoadedProps<Answer | Instead>["read"] {
  const failure = useFailure(read);
  // An outage tells nothing.
  const isRefused = read.data === undefined && !!failure && !isOutage(failure);
  return isRefused ? { ...read, data: instead } : read;
}
