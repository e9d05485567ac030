/*
 * Asks the user first, then sends the undo; if the save fails, the call is read again to find out
 * whether the undo was stored all the same.
 */
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { CallAsk } from "@/records/companion";
import { confirm } from "@/screen-kit/dialogs";

/** Takes back what the assistant changed for one request of a call. */
export async function undoAsk(callId: string, { undo: setId, done = [] }: CallAsk): Promise<void> {
  const changes = done.map(({ summary }) => summary).join(", ");
  const isSure = await confirm(
    "Undo this?",
    `Zovri puts back what it changed: ${changes}. Anything changed since is left as it is.`,
    "Undo",
    false,
  );
  if (!isSure) return;
  // The ask is recognised by its undo id and must be marked undone to count as landed.
  await save("undo:takeBack", { setId }).catch(
    didItLand("companion:recent", { callId }, ([call]) =>
      call?.asks?.some(({ undo, undone }) => undo === setId && undone),
    ),
  );
}
