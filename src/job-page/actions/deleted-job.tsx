import { readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { Button } from "@/screen-kit/button";
import { NoHeaderButtons } from "@/screen-kit/page/no-header-buttons";
import { Page } from "@/screen-kit/page/page";
import { Empty, Loading } from "@/screen-kit/screen-states";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { deletedWords } from "./deleted-words";

interface DeletedJobProps {
  jobId: string;
}

/** Stands in for a job that was deleted, and may bring it back. */
export function DeletedJob({ jobId }: DeletedJobProps) {
  const { data: job, isPending } = useRpc("jobs:deletedInfo", { entityId: jobId });
  const now = useNow();
  if (isPending) return <Loading />;
  return (
    <Page>
      <NoHeaderButtons />
      {job ? (
        <Empty
          icon="trash-outline"
          title="This job was deleted"
          body={deletedWords(job, now)}
          action={job.mayBringBack && <BringBack jobId={jobId} binId={job.binId} />}
        />
      ) : (
        <Empty
          icon="folder-open-outline"
          title="This job isn't here any more"
          body="It may have been merged into another job, or deleted more than 30 days ago."
        />
      )}
    </Page>
  );
}

function BringBack({ jobId, binId }: { jobId: string; binId: string }) {
  const isBack = async () => !!(await readNow("entities:get", { entityId: jobId }));
  const { run, busy } = useAction(() => save("jobs:restoreDeleted", { binId }).catch(didItLand(isBack)));
  return <Button label="Bring it back" icon="arrow-undo-outline" busy={busy} onPress={run} />;
}
