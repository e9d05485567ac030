import { unlessSaved } from "@/app-frame/api-error";
import { save } from "@/app-frame/save";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { readNow } from "@/app-frame/use-rpc";
import type { Process } from "@/records/processes";
import { sayError } from "@/screen-kit/dialogs";

type Picked = Partial<
  Pick<Process, "type" | "role" | "materials" | "sides" | "artwork" | "prints" | "icon" | "color"> & { price: null }
>;

/** Saves what was picked or switched for a process. It shows at once. */
export function changeProcess(processId: string, picked: Picked): void {
  const shows = [
    shownIn("processes:get", (answer, asked) =>
      answer && asked.processId === processId ? { ...answer, process: withPicked(answer.process, picked) } : answer,
    ),
  ];
  const of = `${processId} ${Object.keys(picked)}`;
  saveAtOnce("processes:save", { processId, ...picked }, { of, shows }).catch(sayError);
}

/** The server leaves out what is off or empty, so that isn't a change. */
function withPicked(process: Process, picked: Picked): Process {
  const changed = Object.entries(picked).filter(([key, value]) => value || process[key as keyof Picked]);
  return { ...process, ...Object.fromEntries(changed) };
}

export const archiveProcess = (processId: string): Promise<unknown> =>
  save("processes:archive", { processId }).catch(unlessSaved(async () => isArchived(processId)));

export const bringBackProcess = (processId: string): Promise<unknown> =>
  save("processes:save", { processId, restore: true }).catch(
    unlessSaved(async () => {
      const archived = await isArchived(processId);
      return archived === undefined ? undefined : !archived;
    }),
  );

async function isArchived(processId: string): Promise<boolean | undefined> {
  const answer = await readNow("processes:get", { processId });
  return answer ? Boolean(answer.process.archived) : undefined;
}
