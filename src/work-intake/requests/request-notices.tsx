/*
 * Shows callouts above a request according to its status, with buttons to settle what they raise.
 * An open request can show two at once, one about a likely same job and one about being private; a
 * dismissed or converted one shows at most one. The buttons that change the request run through
 * the one decision passed in, so while one works the others wait. The buttons that open a job stay
 * outside it and can be pressed meanwhile.
 */
import { openJob } from "@/app-frame/opening/open-job";
import type { CandidateJobLink, JobCandidate } from "@/records/job-candidates";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import type { useAction } from "@/screen-kit/use-action";
import { mergedWords, sameJobWhy } from "./request-words";
import type { useRequestActions } from "./use-request-actions";

interface RequestNoticesProps {
  request: JobCandidate;
  actions: ReturnType<typeof useRequestActions>;
  /**
   * Each run takes the work and the label of the button that started it. Because the caller owns
   * this, work it runs under another label, or under none, disables the choices here too.
   */
  decision: ReturnType<typeof useAction<[work: () => unknown, choice?: string]>>;
  /** It was closed as another job. */
  onClosed: () => void;
}

/** What the user should know about a request before they decide, or what became of it. */
export function RequestNotices({ request, actions, decision, onClosed }: RequestNoticesProps) {
  const { status, visibility, sameJob, settled } = request;
  const { run, busy, given } = decision;
  // Builds the props of one button that runs through the decision. The label doubles as its
  // identity, so two choices on show together must not have the same label.
  const choice = (label: string, work: () => unknown) => {
    // The second argument of the run is the label. After a tap on "No, it's new" that button turns
    // busy, while "Yes, close this" is disabled as long as the decision is busy.
    const isChosen = given?.[1] === label;
    return { label, busy: isChosen, disabled: busy && !isChosen, onPress: () => run(work, label) };
  };
  // Saying yes closes the request, so the caller is told, but only after sameJob gives a truthy
  // result. After a failed save the user stays where they are. "No, it's new" doesn't call
  // onClosed, as the request remains to be decided.
  const closeAs = async () => {
    if (await actions.sameJob(request, true)) onClosed();
  };
  return (
    <>
      {status === "open" && sameJob && (
        <Callout
          tone="info"
          icon="git-merge-outline"
          title={`Same job as ${sameJob.job ?? "another"}?`}
          actions={
            <>
              <Choice {...choice("Yes, close this", closeAs)} />
              <Choice {...choice("No, it's new", () => actions.sameJob(request, false))} />
              <OpenIt job={sameJob} />
            </>
          }
        >
          {sameJobWhy(sameJob.why) || "Zovri thinks so."}
        </Callout>
      )}
      {status === "open" && visibility === "private" && (
        <Callout
          tone="neutral"
          icon="lock-closed-outline"
          title="Only you see this"
          actions={<Choice {...choice("Share with the team", () => actions.share(request))} />}
        >
          It came into your own mailbox from someone Zovri doesn't know yet.
        </Callout>
      )}
      {status === "dismissed" && (
        <Callout tone="neutral" icon="archive-outline" title="Set aside as not a job">
          {mergedWords(request) ?? (request.dismissedReason || "You can still make it a job.")}
        </Callout>
      )}
      {status === "converted" && settled && (
        <Callout
          tone="success"
          icon="checkmark-circle-outline"
          title={`Made into ${settled.job} by hand`}
          actions={
            <>
              <OpenIt job={settled} />
              <Choice {...choice("Bring back: it isn't that job", () => actions.bringBack(request))} />
            </>
          }
        >
          {settled.why}
        </Callout>
      )}
    </>
  );
}

/**
 * OpenIt uses this without busy or disabled, which is why looking at the other job remains
 * possible during a save.
 */
const Choice = (props: { label: string; busy?: boolean; disabled?: boolean; onPress: () => void }) => (
  <Button kind="secondary" size="sm" {...props} />
);

/** Its label begins with the job's code. */
const OpenIt = ({ job: { job = "", entityId } }: { job: CandidateJobLink }) => (
  <Choice label={`Open ${job.split(" ")[0]}`} onPress={() => openJob(entityId)} />
);
