import { hashKey, keepPreviousData, type UseQueryResult } from "@tanstack/react-query";
import { useState } from "react";
import type { AnswerOf, ArgsOf, GivenArgs, QueryPath } from "@/server-calls/all-calls";
import { useRpc } from "./use-rpc";

/** The reads that take a `limit`. */
type PagedPath = { [Path in QueryPath]: "limit" extends keyof ArgsOf<Path> ? Path : never }[QueryPath];

interface Paging<Path extends PagedPath> {
  /** How many rows a page adds. */
  page: number;
  /** No list gets longer than this; what lies beyond is found by searching. */
  most?: number;
  /** Whether the answer leaves rows out. */
  hasMore: (answer: AnswerOf<Path>) => boolean;
}

/**
 * A list that grows as the user nears its end (infinite scroll). Each page reads the whole list again, only longer, so
 * that no row is missed or doubled when others change it meanwhile. The rows before stay on screen until the new ones
 * are there.
 */
export function usePages<Path extends PagedPath>(
  path: Path,
  args: Omit<ArgsOf<Path>, "limit">,
  { page, most = 500, hasMore }: Paging<Path>,
) {
  const asked = hashKey([args]);
  const [grown, setGrown] = useState({ asked, limit: page });
  const limit = grown.asked === asked ? grown.limit : page;
  const asking = [{ ...args, limit }, { placeholderData: keepPreviousData }] as unknown as GivenArgs<Path>;
  const latest = useRpc(path, ...asking);
  const read = { ...latest, data: useLastAnswer(asked, latest) } as typeof latest;
  const more = read.data != null && limit < most && hasMore(read.data);
  const loadMore = () => {
    if (latest.isError) latest.refetch();
    else if (more && !latest.isPlaceholderData) setGrown({ asked, limit: Math.min(limit + page, most) });
  };
  return { read, more, loadMore };
}

/** A longer list that couldn't be read leaves the shorter one on screen. */
function useLastAnswer<Answer>(
  asked: string,
  { data, isPlaceholderData }: Pick<UseQueryResult<Answer>, "data" | "isPlaceholderData">,
) {
  const [last, setLast] = useState({ asked, data });
  const isNew = data !== undefined && !isPlaceholderData && (last.asked !== asked || last.data !== data);
  if (isNew) setLast({ asked, data });
  return data ?? (last.asked === asked ? last.data : undefined);
}
