import { useRpc } from "@/app-frame/reading/use-rpc";
import { str } from "@/records/attributes";
import type { Entity, EntityDetail } from "@/records/entities";
import type { RouteSuggestion } from "@/records/line-plans";
import { isWork, jobIdOf, type LineAttributes } from "@/records/lines";

/** Whether a line's words can tell how it is made: it is a thing, and they say something about it. */
export function saysHowMade({ name, attributes }: Pick<Entity, "name" | "attributes">): boolean {
  const { item_type, material, specification }: LineAttributes = attributes ?? {};
  if (isWork(name) || item_type === "service" || item_type === "hire") return false;
  return !!str(material) || !!str(specification) || /\d/.test(name);
}

/** Steps for a line that has none: as lines like it were made before, else as its own words tell. */
export function useSuggestion(line: EntityDetail): { suggestion?: RouteSuggestion; isLooking: boolean } {
  const { _id: itemId, name, attributes } = line.entity;
  const jobId = jobIdOf(line);
  const past = useRpc("routes:fromPast", jobId ? { jobId } : null);
  const fromPast = past.data?.[itemId];
  const asksWords = (past.data || !jobId) && !fromPast && saysHowMade(line.entity);
  const words = useRpc(
    "routes:suggest",
    asksWords
      ? {
          itemId,
          name,
          material: str(attributes?.material),
          specification: str(attributes?.specification),
          sided: str(attributes?.sided),
        }
      : null,
  );
  const suggestion = fromPast ?? words.data;
  return {
    suggestion: suggestion?.steps.length ? suggestion : undefined,
    isLooking: past.isLoading || words.isLoading,
  };
}
