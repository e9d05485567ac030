import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { JobCandidate } from "@/records/job-candidates";
import { confirm } from "@/screen-kit/dialogs";
import { counted } from "@/words/counted";
import { areDismissed, decided, setAside } from "./decide";
import { jobOf } from "./make-job-of";
import { useWhyNotAJob } from "./use-why-not-a-job";

interface Undo {
  label: string;
  /** Answers whether it went through. */
  run: () => Promise<boolean>;
}

/** Says what was done, and may offer to take it back. */
export type Tell = (text: string, undo?: Undo) => void;

const tellInAlert: Tell = (text, undo) =>
  showAlert(
    text,
    undefined,
    undo && [
      { text: undo.label, onPress: undo.run },
      { text: "OK", style: "cancel" },
    ],
  );

/**
 * What can be decided about requests. Each answers whether it went through. `tell` says what was done; without it an
 * alert does.
 */
export function useRequestActions(tell: Tell = tellInAlert) {
  const askWhy = useWhyNotAJob();

  const undismiss = (candidateIds: string[]) =>
    decided(
      save("jobCandidates:undismiss", { candidateIds }),
      (open) => candidateIds.every((id) => open.has(id)),
      () => tell("Back in Waiting"),
    );
  const undo = (ids: string[]) => ({ label: "Undo", run: () => undismiss(ids) });

  return {
    /** Closes it as the job that the server takes it for, or keeps it waiting as new work. */
    sameJob: ({ _id: candidateId, sameJob }: JobCandidate, same: boolean) =>
      decided(
        save("jobCandidates:sameJob", { candidateId, same }),
        async (open) => {
          if (!same) return open.has(candidateId) && !open.get(candidateId)?.sameJob;
          // Somebody may have dismissed it meanwhile, or made it a job of its own.
          return !!sameJob && (await jobOf(candidateId))?.entityId === sameJob.entityId;
        },
        () => tell(same ? `Closed: it's ${sameJob?.job ?? "that job"}` : "Kept waiting"),
      ),

    /** For one that was closed as a job made by hand, which it isn't. */
    bringBack: ({ _id: candidateId }: JobCandidate) =>
      decided(
        save("jobCandidates:bringBack", { candidateId }),
        (open) => open.has(candidateId),
        () => tell("Back in Waiting"),
      ),

    undismiss: ({ _id }: JobCandidate) => undismiss([_id]),

    async share({ _id: candidateId, title, contactName }: JobCandidate) {
      const sender = contactName || "the sender";
      const message = `Every owner, admin and Production person will see "${title}", and ${sender} becomes a known contact. The email stays in your mailbox.`;
      if (!(await confirm("Share with the team?", message, "Share", false))) return false;
      return decided(
        save("jobCandidates:share", { candidateId }),
        (open) => open.has(candidateId) && open.get(candidateId)?.visibility !== "private",
        () => tell("Shared with the team"),
      );
    },

    async dismissMany(candidateIds: string[]) {
      const { length } = candidateIds;
      const title = length === 1 ? "Dismiss this request?" : `Dismiss these ${length} requests?`;
      const message = "They move to Dismissed, where you can still make any of them a job.";
      const isSure = length > 0 && (await confirm(title, message, length === 1 ? "Dismiss" : `Dismiss ${length}`));
      if (!isSure) return false;
      return decided(
        save("jobCandidates:dismissAll", { candidateIds }),
        () => areDismissed(candidateIds),
        (answer) => tell(`Dismissed ${counted(answer?.dismissed ?? length, "request")}`, undo(candidateIds)),
      );
    },

    /** Asks why. Once that is said the request goes from the lists at once, and `onHidden` is called. */
    async notAJob(request: JobCandidate, onHidden?: () => void) {
      const reason = await askWhy();
      if (!reason) return false;
      const saving = setAside(request._id, reason.key);
      onHidden?.();
      return decided(
        saving,
        () => areDismissed([request._id]),
        (answer) => {
          const learned = answer?.learned;
          tell(learned ? `Dismissed. From now on: ${learned}.` : "Moved to Dismissed", undo([request._id]));
        },
      );
    },
  };
}
