import { keepPreviousData } from "@tanstack/react-query";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";

/** Reads the steps of a job's lines and of their parts, by id; not where nobody `wants` them. */
export function useStepsOfLines(lines: readonly LineItem[], parts: Record<string, PartRef[]> = {}, wants = true) {
  // In one order, so that the same lines are always the same read.
  const itemIds = [...lines, ...lines.flatMap(({ _id }) => parts[_id] ?? [])].map(({ _id }) => _id).sort();
  return useRpc("processes:forItems", wants && itemIds.length ? { itemIds } : null, {
    placeholderData: wants ? keepPreviousData : undefined,
  });
}
