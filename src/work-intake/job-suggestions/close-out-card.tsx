/*
 * Offers to mark lines as done that have already left the house, and lists where each one went.
 * Taking the step asks for confirmation, writes it through takeStep and then says how many lines
 * were closed; the card itself holds no state.
 */
import { showAlert } from "@/platform/alert";
import type { CloseOut } from "@/records/job-suggestions";
import { confirm } from "@/screen-kit/dialogs";
import { useTheme } from "@/screen-kit/theme";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { firstOf } from "./line-names";
import { takeStep } from "./settle-suggestion";
import { StepCard, StepWords } from "./step-card";

/** Where a line has gone. */
const CLOSE_OUT_WORDS = new Map([
  ["installed", "Installed"],
  ["delivered", "Delivered"],
  ["done", "Done"],
  ["shipped", "Shipped"],
  ["picked_up", "Picked up"],
]);

/** Lines that are out of the house and still count as open. */
export function CloseOutCard({ suggestion }: { suggestion: CloseOut }) {
  const { success, text } = useTheme();
  const { detail, lines = [] } = suggestion;
  // At most six lines are listed: of 8, six are shown and "and 2 more" follows. The question and
  // the step still concern all 8.
  const { shown, left } = firstOf(lines, 6);
  async function markDone() {
    const isSure = await confirm(
      lines.length === 1 ? "Mark this line done?" : `Mark these ${lines.length} lines done?`,
      "Their steps are ticked off to match. You can change any of them after.",
      "Mark done",
      false,
    );
    if (!isSure) return;
    const { closed } = await takeStep(suggestion, "close_out");
    // The server's count goes first, even when it is 0; the number of lines proposed stands in
    // only when no count came back.
    showAlert(`Marked ${counted(closed ?? lines.length, "line")} done`);
  }
  return (
    <StepCard suggestion={suggestion} icon="list-outline" color={success} onTake={markDone}>
      <StepWords words={detail} />
      {shown.map(({ id, code, name, to }) => (
        <StepWords
          key={id}
          words={joined([`${code ? `[${code}] ` : ""}${name}`, CLOSE_OUT_WORDS.get(to) ?? to], " → ")}
          color={text}
          oneLine
        />
      ))}
      {left > 0 && <StepWords words={`and ${left} more`} />}
    </StepCard>
  );
}
