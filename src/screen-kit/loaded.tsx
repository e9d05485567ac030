import type { ReactElement, ReactNode } from "react";
import { Loading, Problem } from "./screen-states";

interface LoadedProps<Answer> {
  /** As `useRpc` gives it. */
  read: { data: Answer | undefined; error: Error | null; refetch: () => unknown };
  /** Stands where the server answers that there is nothing; as a rule an `Empty` that says what is gone. */
  gone?: ReactElement;
  children: (answer: NonNullable<Answer>) => ReactNode;
}

/**
 * What a read brings, once it is there; until then that it is on its way, or that it failed with a way to try again.
 * `<Loaded read={useRpc("jobDates:list", { jobId })}>{({ dates }) => …}</Loaded>`
 */
export function Loaded<Answer>({ read: { data, error, refetch }, gone, children }: LoadedProps<Answer>) {
  if (data != null) return children(data);
  if (data === null) return gone ?? <Problem retry={refetch} />;
  return error ? <Problem error={error} retry={refetch} /> : <Loading />;
}
