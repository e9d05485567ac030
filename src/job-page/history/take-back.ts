import { readNow } from "@/app-frame/reading/use-rpc";
import { didItLand, isItStillOpen } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { JobChange } from "@/records/entities";
import type { UndoSet } from "@/records/undo";
import { confirm, sayError } from "@/screen-kit/dialogs";

/** Takes a change of a job back, and offers once to put it back again. */
export async function takeBack(jobId: string, { _id, summary }: JobChange): Promise<void> {
  const isSure = await confirm(
    `Take back “${summary}”?`,
    "Zovri puts things back as they were before this change. Anything changed since is left as it is.",
    "Take it back",
    false,
  );
  if (!isSure) return;

  const canBeTakenBack = async () => !!(await readNow("undo:forActivity", { entityId: jobId }))?.[_id];
  // What can't be taken back any more may have been changed once more.
  const taken = await save("undo:takeBack", { activityId: _id }).catch(isItStillOpen(canBeTakenBack));
  const putBack = ({ setId }: UndoSet) =>
    save("undo:takeBack", { setId, direction: "redo" }).catch(didItLand(canBeTakenBack)).catch(sayError);
  showAlert("Taken back", summary, [
    { text: "OK", style: "cancel" },
    { text: "Put it back", onPress: () => putBack(taken) },
  ]);
}
