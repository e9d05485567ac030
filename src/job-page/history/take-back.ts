import { refreshReads } from "@/app-frame/query-cache";
import { rpc } from "@/app-frame/server-client";
import { showAlert } from "@/platform/alert";
import type { JobChange } from "@/records/entities";
import { confirm, sayError } from "@/screen-kit/dialogs";

/** Takes a change back, and offers once to put it back again. */
export async function takeBack({ _id, summary }: JobChange): Promise<void> {
  const isSure = await confirm(
    `Take back “${summary}”?`,
    "Zovri puts things back as they were before this change. Anything changed since is left as it is.",
    "Take it back",
    false,
  );
  if (!isSure) return;
  const { setId } = await rpc("mutation", "undo:takeBack", { activityId: _id });
  await refreshReads();
  showAlert("Taken back", summary, [
    { text: "OK", style: "cancel" },
    { text: "Put it back", onPress: () => putBack(setId).catch(sayError) },
  ]);
}

async function putBack(setId: string): Promise<void> {
  await rpc("mutation", "undo:takeBack", { setId, direction: "redo" });
  await refreshReads();
}
