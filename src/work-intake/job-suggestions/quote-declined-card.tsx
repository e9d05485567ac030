import { save } from "@/app-frame/saving/save";
import { showAlert } from "@/platform/alert";
import type { QuoteDeclined } from "@/records/job-suggestions";
import { sayError } from "@/screen-kit/dialogs";
import { useTheme } from "@/screen-kit/theme";
import { takeStep } from "./settle-suggestion";
import { StepCard, StepWords } from "./step-card";

/** The customer doesn't want it, and the job still waits for them. */
export function QuoteDeclinedCard({ suggestion }: { suggestion: QuoteDeclined }) {
  const { danger } = useTheme();
  const { detail, actions = [] } = suggestion;
  return (
    <StepCard
      suggestion={suggestion}
      icon="close-circle-outline"
      color={danger}
      onTake={() => lose(suggestion)}
      turnedDown={["Hidden", "The job stays where it is, and Zovri won't ask again about this quote."]}
    >
      <StepWords words={detail} />
      {actions.length === 0 && <StepWords words="Moving it is for someone who runs jobs. Let them know." />}
    </StepCard>
  );
}

async function lose(suggestion: QuoteDeclined): Promise<void> {
  const { stageLabel = suggestion.lostLabel ?? "Lost", undoChangeId } = await takeStep(suggestion, "lose");
  const undo = { text: "Undo", style: "cancel" as const };
  showAlert(
    `Moved to ${stageLabel}`,
    "Nothing was sent to the customer.",
    undoChangeId ? [{ ...undo, onPress: () => putBack(undoChangeId).catch(sayError) }, { text: "OK" }] : undefined,
  );
}

async function putBack(setId: string): Promise<void> {
  await save("undo:takeBack", { setId });
  showAlert("Put back", "The job is back where it was.");
}
