import { useQuery } from "@tanstack/react-query";
import { ApiError } from "@/app-frame/server/api-error";
import { isOurs } from "@/app-frame/server/server-url";

/**
 * Reads once what a file holds or what the server tells of it. No save on another screen makes it read again, and
 * nothing of it stays behind. A refusal stands; only a lost answer is asked for again.
 */
export const useFileRead = <Answer>(address: string, read: (path: string, signal: AbortSignal) => Promise<Answer>) =>
  useQuery({
    queryKey: ["file read", address],
    queryFn: async ({ signal }) => read(pathOnServer(address), signal),
    staleTime: "static",
    gcTime: 0,
    retry: (failures, error) =>
      failures < 2 && !(error instanceof ApiError && (error.status > 0 || error.ranOutOfTime)),
  });

/** Nothing is read from other servers: the sign-in goes along. */
function pathOnServer(address: string): string {
  if (!isOurs(address)) throw new ApiError("This file isn't on Zovri's server.", 404);
  const { pathname, search } = new URL(address);
  return pathname + search;
}
