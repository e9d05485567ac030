import { queryCache } from "@/app-frame/reading/query-cache";
import { readKey, readNow, useRpc } from "@/app-frame/reading/use-rpc";
import { didItLand, whichLanded } from "@/app-frame/saving/did-it-land";
import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { EntityDetail } from "@/records/entities";
import type { PortalLink } from "@/records/portal";
import { jobStage, linePhase } from "@/records/status-words";
import { confirm } from "@/screen-kit/dialogs";
import { mayMoveFrom, moveJob } from "@/screen-kit/jobs/change-stage";
import { useAbout, useInFront } from "@/screen-kit/page/use-in-front";
import { lookAgain } from "@/screen-kit/saving/as-seen";
import { useAction } from "@/screen-kit/use-action";
import { askBeforeSharing } from "./before-sharing";
import { shareLink } from "./share-link";

const BEFORE_WORK = ["enquiry", "quoting", "quote_sent"];

/** Shares the customer's page of a job, once there is something to do on it; without a link it makes one. */
export function useSendToCustomer(projectId: string, jobName: string, link?: PortalLink | null) {
  const inFront = useInFront();
  const about = useAbout();
  const readiness = useRpc("portal:readiness", { projectId }, { retry: false });

  /** False when the user would rather not send it yet. */
  async function isToBeSent(): Promise<boolean> {
    // The tap may come before the answer, which decides whether to ask.
    const { data } = readiness.isPending ? await readiness.refetch({ cancelRefetch: false }) : readiness;
    const way = data?.headsUp ? await askBeforeSharing({ ...data, headsUp: about(jobName, data.headsUp) }) : "share";
    if (way === "release") await releaseProofs(projectId);
    return way !== "cancel";
  }

  async function offerToMoveOn() {
    // Read here and not while drawing: the job may have moved on while the share sheet was open.
    const stage = queryCache.getQueryData(readKey("entities:getDetail", { entityId: projectId }))?.entity.stage ?? "";
    if (!BEFORE_WORK.includes(stage)) return;
    const isSure = await confirm(
      "Move this job to In progress?",
      `It's at ${jobStage(stage)?.label ?? stage}. A customer link is usually for work that's going ahead, so the whole job can move on now.`,
      "Move to In progress",
      false,
    );
    if (isSure && (await mayMoveFrom(stage, "in_progress", projectId, about))) await moveJob(projectId, "in_progress");
  }

  const { run: send, busy } = useAction(async () => {
    if (!(await isToBeSent())) return;
    // A colleague may have replaced the one on screen, which then leads the customer nowhere.
    const existing = link && (await readNow("portal:forProject", { projectId }).catch(() => link));
    await shareLink(jobName, existing ?? (await issueLink(projectId)));
    if (existing) return;
    await inFront();
    await offerToMoveOn();
  });
  return { readiness: readiness.data, send, busy };
}

const issueLink = (projectId: string): Promise<PortalLink> =>
  save("portal:issue", { projectId }).catch(whichLanded(() => readNow("portal:forProject", { projectId })));

async function releaseProofs(projectId: string): Promise<void> {
  const job = { entityId: projectId };
  const released = await save("printJobs:sendAllToCustomer", { projectId }).catch(
    didItLand("entities:getDetail", job, areProofsUp),
  );
  if (released?.sent === 0 && !areProofsUp(await readNow("entities:getDetail", job)))
    return lookAgain("There is no proof to put up any more. Look at it again.");
  showAlert(releasedWords(released?.sent), "Your customer can check them on the link now.");
}

/** Nothing where that can't be told: they may have been taken off the job or approved, and others may have come. */
function areProofsUp(job: EntityDetail | null): boolean | undefined {
  const phases = job?.items.map(linePhase) ?? [];
  const [wait, areUp] = [phases.includes("to_check"), phases.includes("with_customer")];
  return wait === areUp ? undefined : areUp;
}

/** How many there were isn't known when the answer got lost, nor when an earlier try or a colleague has put them up. */
function releasedWords(sent?: number): string {
  if (sent === 1) return "The proof is up for approval";
  return sent ? `${sent} proofs are up for approval` : "The proofs are up for approval";
}
