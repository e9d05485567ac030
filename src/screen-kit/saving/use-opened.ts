import type { UseQueryResult } from "@tanstack/react-query";
import { useState } from "react";

/** The record that a form is open on. What is being typed stays, also when a colleague removes the record meanwhile. */
export function useOpened<Opened extends object>(found: Opened | null | undefined): Opened | undefined {
  const [opened, open] = useState(found);
  if (found && found !== opened) open(found);
  return found ?? opened ?? undefined;
}

/** The same for the read that a form stands on: `<Loaded read={useOpenedRead(useRpc(…))}>`. */
export function useOpenedRead<Answer extends object>({
  data,
  error,
  errorUpdateCount,
  refetch,
}: UseQueryResult<Answer | null>) {
  return { data: useOpened(data) ?? data, error, errorUpdateCount, refetch };
}
