import { queryCache } from "@/app-frame/reading/query-cache";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { RouteStep } from "@/records/steps";

type Steps = Record<string, RouteStep[]>;

/**
 * Reads the steps of a line or part, and of what it is made in. Until they come, those show that were read with others, so
 * that nothing moves under the finger when somebody opens a line from its job.
 */
export const useStepsOfItems = (itemIds: string[]) =>
  useRpc("processes:forItems", { itemIds }, { placeholderData: (before) => before ?? readWithOthers(itemIds) });

const readWithOthers = (itemIds: string[]): Steps | undefined =>
  queryCache
    .getQueriesData<Steps>({ queryKey: ["processes:forItems"] })
    .map(([, steps]) => steps)
    .find((steps) => steps && itemIds.every((id) => steps[id]));
