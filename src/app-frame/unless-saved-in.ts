import type { EntityDetail } from "@/records/entities";
import { unlessSaved } from "./api-error";
import { readNow } from "./use-rpc";

/**
 * `unlessSaved` for what shows on a record or around it:
 * `save("entities:archive", { entityId }).catch(unlessSavedIn(entityId, ({ entity }) => entity.status === "archived"))`
 */
export const unlessSavedIn = (entityId: string, isSaved: (detail: EntityDetail) => boolean | undefined) =>
  unlessSaved(async () => {
    const detail = await readNow("entities:getDetail", { entityId });
    return detail ? isSaved(detail) : undefined;
  });
