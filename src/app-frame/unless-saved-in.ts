import type { Entity } from "@/records/entities";
import { unlessSaved } from "./api-error";
import { readNow } from "./use-rpc";

/**
 * `unlessSaved` for what shows on the record itself:
 * `save("entities:archive", { entityId }).catch(unlessSavedIn(entityId, ({ status }) => status === "archived"))`
 */
export const unlessSavedIn = (entityId: string, isSaved: (record: Entity) => boolean) =>
  unlessSaved(async () => {
    const record = await readNow("entities:get", { entityId });
    return record ? isSaved(record) : undefined;
  });
