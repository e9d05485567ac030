import { showAlert } from "@/platform/alert";
import type { ProofsApproved, TakenSuggestion } from "@/records/job-suggestions";
import { useTheme } from "@/screen-kit/theme";
import { counted } from "@/words/counted";
import { firstOf } from "./line-names";
import { takeStep } from "./settle-suggestion";
import { SmallPicture, SmallPictures } from "./small-pictures";
import { StepCard, StepWords } from "./step-card";

/** The customer has said yes in an e-mail, and nobody has noted it. */
export function ProofsApprovedCard({ suggestion }: { suggestion: ProofsApproved }) {
  const { success, text } = useTheme();
  const { detail, actions = [], proofs = [] } = suggestion;
  const named = proofs.filter((proof) => proof.named);
  const { shown, left } = firstOf(named, 6);
  return (
    <StepCard
      suggestion={suggestion}
      icon="mail-open-outline"
      color={success}
      onTake={async () => sayRecorded(named.length, await takeStep(suggestion, "approve"))}
      turnDown="Not this"
    >
      <StepWords words={detail} />
      {shown.map(
        ({ fileId, hasPreview, line }) => !hasPreview && <StepWords key={fileId} words={line} color={text} oneLine />,
      )}
      <SmallPictures left={left}>
        {shown.map(
          ({ fileId, hasPreview, line = "A proof" }) =>
            hasPreview && <SmallPicture key={fileId} fileId={fileId} size="preview" label={line} whole />,
        )}
      </SmallPictures>
      {actions.length === 0 && (
        <StepWords words="Recording the customer's yes is for Production, an admin or the owner." />
      )}
    </StepCard>
  );
}

const sayRecorded = (named: number, { approved = named, leftOut = 0 }: TakenSuggestion) =>
  showAlert(
    `Recorded the customer's yes on ${counted(approved, "proof")}`,
    leftOut > 0 ? `${leftOut} still need our check first.` : undefined,
  );
