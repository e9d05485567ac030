import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { JobPaperwork } from "@/money-paperwork/paperwork/job-paperwork";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import type { JobView } from "../job-view";
import { JobFiles } from "./job-files";

/** The job's files, below its papers for those who see no prices. */
export function FilesTab({ view: { job, detail, ownFiles } }: { view: JobView }) {
  const { jobFiles, prices, tab } = useRole();
  const hasPapers = tab("overview") && !prices;
  return (
    <>
      {hasPapers && <JobPaperwork jobId={job._id} />}
      {jobFiles && <JobFiles records={detail.files} own={ownFiles} />}
      {!hasPapers && !detail.files.length && !ownFiles.length && <NoFiles jobId={job._id} />}
    </>
  );
}

/** The job's own files may also be still on their way to the phone. */
const NoFiles = ({ jobId }: { jobId: string }) => (
  <Loaded read={useRpc("artworkFiles:forEntity", { entityId: jobId })}>
    {() => <Empty icon="document-outline" title="No files yet" />}
  </Loaded>
);
