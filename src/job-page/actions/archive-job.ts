import { save } from "@/app-frame/save";
import { unlessSavedIn } from "@/app-frame/unless-saved-in";

export const archiveJob = (entityId: string): Promise<unknown> =>
  save("entities:archive", { entityId, userEdit: true }).catch(
    unlessSavedIn(entityId, ({ entity }) => entity.status === "archived"),
  );

export const unarchiveJob = (entityId: string): Promise<unknown> =>
  save("entities:unarchive", { entityId }).catch(unlessSavedIn(entityId, ({ entity }) => entity.status !== "archived"));
