/*
 * Offers to bring a job's lines up to date with products that have changed, listing them by group
 * with the suggestion's own words underneath. StepCard carries the buttons and calls updateLines
 * with the whole suggestion once the step is taken.
 */
import type { BehindProduct } from "@/records/job-suggestions";
import { useTheme } from "@/screen-kit/theme";
import { ProductLinesList } from "./product-lines-list";
import { StepCard, StepWords } from "./step-card";
import { updateLines } from "./update-lines";

/** Lines whose product has changed since. */
export function BehindProductCard({ suggestion }: { suggestion: BehindProduct }) {
  const { warning } = useTheme();
  return (
    <StepCard
      suggestion={suggestion}
      icon="refresh-circle-outline"
      color={warning}
      onTake={() => updateLines(suggestion)}
      turnedDown={["Hidden on this job", "It asks again when a product changes again."]}
    >
      <ProductLinesList groups={suggestion.groups ?? []} rest={(lines) => `And ${lines} behind other products.`} />
      <StepWords words={suggestion.detail} />
    </StepCard>
  );
}
