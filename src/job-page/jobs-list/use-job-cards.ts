import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey, useRpc } from "@/app-frame/reading/use-rpc";
import { cardsAsked, cardsOfStage } from "./scope";

/**
 * The cards of a scope, as soon as it is known. While a search is on its way its scope's cards stay as they are; a stage starts with those that
 * the open jobs have told already.
 */
export function useJobCards(scope: string, typed: string, isScopeKnown: boolean) {
  return useRpc("entities:jobCards", isScopeKnown ? cardsAsked(scope, typed) : null, {
    meta: { scope },
    placeholderData: (before, read) =>
      read?.meta?.scope === scope
        ? before
        : cardsOfStage(scope, queryCache.getQueryData(readKey("entities:jobCards", cardsAsked("open", typed)))),
  });
}
