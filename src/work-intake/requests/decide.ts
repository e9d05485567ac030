import { unlessSaved } from "@/app-frame/api-error";
import { refreshReads } from "@/app-frame/query-cache";
import { saveAtOnce } from "@/app-frame/save-at-once";
import { shownIn } from "@/app-frame/shown-changes";
import { readNow } from "@/app-frame/use-rpc";
import type { JobCandidate, NotAJobReason } from "@/records/job-candidates";
import { sayError } from "@/screen-kit/dialogs";

/** The server sends no more of them. */
export const MOST_REQUESTS = 200;

type OpenRequests = ReadonlyMap<string, JobCandidate>;

/**
 * Waits for a decision to be saved, and tells whether it went through; a failure is said. When no answer comes,
 * `isSaved` looks for it in the requests that wait now.
 */
export async function decided<Answer>(
  saving: Promise<Answer>,
  isSaved: (open: OpenRequests) => boolean,
  done: (answer: Answer | undefined) => void,
): Promise<boolean> {
  const readAndLook = async () => {
    const open = await readNow("jobCandidates:list", { status: "open", limit: MOST_REQUESTS });
    return isSaved(new Map(open.map((request) => [request._id, request])));
  };
  try {
    done(await saving.catch(unlessSaved(readAndLook)));
    return true;
  } catch (error) {
    sayError(error);
    // A colleague may have been faster; then the lists show it after all.
    void refreshReads();
    return false;
  }
}

/** Moves a request to those that were set aside, in every list at once. */
export function setAside(request: JobCandidate, reason: NotAJobReason) {
  const { _id: candidateId, visibility = "shared" } = request;
  const isIt = ({ _id }: JobCandidate) => _id === candidateId;
  const moved = shownIn("jobCandidates:list", (rows, { status, scope = visibility }) => {
    if (status === "open") return rows.filter((row) => !isIt(row));
    if (status === "converted" || scope !== visibility || rows.some(isIt)) return rows;
    return [{ ...request, status }, ...rows];
  });
  return saveAtOnce("jobCandidates:notAJob", { candidateId, reason }, { of: candidateId, shows: [moved] });
}
