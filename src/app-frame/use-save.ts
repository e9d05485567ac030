import { type UseMutationResult, useMutation } from "@tanstack/react-query";
import type { AnswerOf, ArgsOf, MutationPath } from "@/server-calls/all-calls";
import type { ApiError } from "./api-error";
import { refreshReads } from "./query-cache";
import { callServer } from "./server-client";

/** A write of one call. It counts as finished once the reads on screen show what it has changed. */
export const useSave = <Path extends MutationPath>(
  path: Path,
): UseMutationResult<AnswerOf<Path>, ApiError, ArgsOf<Path>> =>
  useMutation({
    mutationFn: (args: ArgsOf<Path>) => callServer("mutation", path, args as object),
    onSuccess: refreshReads,
  });
