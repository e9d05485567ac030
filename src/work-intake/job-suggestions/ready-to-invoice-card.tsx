import { showAlert } from "@/platform/alert";
import type { ReadyToInvoice, StepAction } from "@/records/job-suggestions";
import { useTheme } from "@/screen-kit/theme";
import { firstOf } from "./line-names";
import { takeStep } from "./settle-suggestion";
import { SmallPicture, SmallPictures } from "./small-pictures";
import { StepCard, StepWords } from "./step-card";

/** A job that is finished and that nobody has billed. */
export function ReadyToInvoiceCard({ suggestion }: { suggestion: ReadyToInvoice }) {
  const { success } = useTheme();
  const { shown, left } = firstOf(suggestion.photos ?? [], 4);
  return (
    <StepCard
      suggestion={suggestion}
      icon="checkmark-done-outline"
      color={success}
      onTake={(action) => start(suggestion, action)}
      differ
    >
      <StepWords words={suggestion.detail} />
      <SmallPictures left={left}>
        {shown.map(({ _id, hasPreview }) => (
          <SmallPicture key={_id} fileId={_id} size={hasPreview ? "preview" : "thumb"} label="Photo of the job" />
        ))}
      </SmallPictures>
    </StepCard>
  );
}

async function start(suggestion: ReadyToInvoice, { key }: StepAction): Promise<void> {
  const { reference, moved } = await takeStep(suggestion, key);
  if (reference) {
    const draft = `${reference} is a draft for you to check. Nothing has been sent.`;
    showAlert("Invoice started", moved ? `Moved to To invoice. ${draft}` : draft);
  } else showAlert("Moved to To invoice");
}
