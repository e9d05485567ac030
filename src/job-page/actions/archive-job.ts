import { save } from "@/app-frame/save";
import { unlessSavedIn } from "@/app-frame/unless-saved-in";

const isArchived = ({ status }: { status?: string }) => status === "archived";

export const archiveJob = (entityId: string): Promise<unknown> =>
  save("entities:archive", { entityId, userEdit: true }).catch(unlessSavedIn(entityId, isArchived));

export const unarchiveJob = (entityId: string): Promise<unknown> =>
  save("entities:unarchive", { entityId }).catch(unlessSavedIn(entityId, (job) => !isArchived(job)));
