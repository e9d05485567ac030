import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { useSave } from "@/app-frame/use-save";
import { showAlert } from "@/platform/alert";
import type { JobRecord } from "@/records/jobs";
import { confirm } from "@/screen-kit/dialogs";
import { useLeaveScreen } from "@/screen-kit/leave-screen";

/** Deletes the job once the user has read what goes with it, or offers to archive one that has to be kept. */
export function useDeleteJob({ _id: entityId, name, status }: JobRecord): () => Promise<void> {
  const leave = useLeaveScreen();
  const { mutateAsync: archive } = useSave("entities:archive");

  async function archiveInstead(why: string) {
    const title = `${name} can't be deleted`;
    if (status === "archived") showAlert(title, why);
    else if (await confirm(title, why, "Archive it instead", false)) await archive({ entityId, userEdit: true });
  }

  return async () => {
    const { refused, sentence } = await rpc("query", "jobs:deletePreview", { entityId });
    if (refused) return archiveInstead(refused);
    if (!(await confirm(`Delete ${name}?`, sentence, "Delete job"))) return;

    const { deleted, binId, days = 30 } = await rpc("mutation", "jobs:remove", { entityId });
    // The screen below must not show the job any more when this one closes.
    await refreshReads();
    leave();
    const waits = `It waits in Deleted jobs for ${days} days, and an owner or admin can bring it back.`;
    showAlert(`Deleted ${deleted}`, binId && waits);
  };
}
