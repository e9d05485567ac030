/*
 * Renders the closing buttons of a script's page: one puts a changed script back, the other
 * removes a script that isn't a starter. Both ask first and do nothing on a refusal. A save that
 * rejects is handed a test of what success looks like, so an answer lost on the way needn't count
 * as a failure.
 */
import { readNow } from "@/app-frame/reading/use-rpc";
import { didItEverLand, didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import type { Script } from "@/records/scripts";
import { Button } from "@/screen-kit/button";
import { confirm } from "@/screen-kit/dialogs";
import { Hint } from "@/screen-kit/hint";
import { useDeleteAndLeave } from "@/screen-kit/saving/deletable";
import { useAction } from "@/screen-kit/use-action";

/** Puts the script back as it came, or takes it off the list. */
export function EndOfScript({ script: { _id: scriptId, name, changed, starter } }: { script: Script }) {
  const removeAndLeave = useDeleteAndLeave();
  const resetting = useAction(async () => {
    const isSure = await confirm(
      `Put ${name} back as Zovri wrote it?`,
      "Your changes to it go. Its name and what it does go back too.",
      "Put it back",
      false,
    );
    // The reset counts as landed once the script reads back with `changed` no longer set.
    if (isSure)
      await save("scripts:reset", { scriptId }).catch(
        didItLand("scripts:get", { scriptId }, ({ changed: still }) => !still),
      );
  });
  const removing = useAction(async () => {
    const isSure = await confirm(
      `Remove ${name}?`,
      "It stops running and comes off the list. What it already made stays where it is.",
      "Remove",
    );
    if (!isSure) return;
    // A removed script has no fields left to compare, so the test is that a fresh read gives null.
    const isGone = async () => (await readNow("scripts:get", { scriptId })) === null;
    await removeAndLeave(() => save("scripts:remove", { scriptId }).catch(didItEverLand(isGone)));
  });
  return (
    <>
      {changed && (
        <Button label="Put back as Zovri wrote it" kind="secondary" busy={resetting.busy} onPress={resetting.run} />
      )}
      {starter ? (
        <Hint>This one came with Zovri, so it can be switched off but not removed.</Hint>
      ) : (
        <Button label="Remove this script" kind="danger" busy={removing.busy} onPress={removing.run} />
      )}
    </>
  );
}
