import { useRpc } from "@/app-frame/reading/use-rpc";
import type { FigureBasis } from "@/records/job-figures";
import { Hint } from "@/screen-kit/hint";
import { Failed } from "@/screen-kit/loaded";
import { usePushesOn } from "@/screen-kit/page/page-top";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useTheme } from "@/screen-kit/theme";
import { money } from "@/screen-kit/words";
import { inDigits } from "@/words/counted";
import { Figure, figureWords } from "../job-money/figure";

const REVENUE_BASIS_WORDS: Record<FigureBasis, string> = {
  estimate: "From the estimate",
  quote: "From the quote",
  order: "From their order",
  invoice: "From the invoice",
  receipt: "From the receipt",
};

const COST_BASIS_WORDS: Record<FigureBasis, string> = {
  estimate: "From estimates",
  quote: "From supplier quotes",
  order: "From purchase orders",
  invoice: "From supplier bills",
  receipt: "From receipts",
};

interface JobCostsProps {
  jobId: string;
}

/** What was charged, what it cost and what is left; for those who see prices. */
export function JobCosts({ jobId }: JobCostsProps) {
  const mayISee = useRpc("pricing:mayISee");
  usePushesOn(mayISee.data === true);
  if (mayISee.data) return <Costs jobId={jobId} />;
  return <Failed read={mayISee} />;
}

function Costs({ jobId }: JobCostsProps) {
  const theme = useTheme();
  const read = useRpc("pricing:marginForProject", { projectId: jobId });
  const { data: totals } = useRpc("lines:totals", { jobId });
  const { revenue, revenueBasis, cost, costBasis, margin, marginPercent, unknownReason } = read.data ?? {};
  const tone = margin == null ? undefined : margin < 0 ? theme.danger : theme.success;
  const expected = totals?.estimatedMarginPercent;
  return (
    <>
      <Section title="Costs and margin" note="Never shared outside the business">
        <Rows>
          <Figure
            label="Charged"
            value={figureWords(read, revenue)}
            note={revenueBasis ? REVENUE_BASIS_WORDS[revenueBasis] : undefined}
          />
          <Figure
            label="Costs"
            value={figureWords(read, cost)}
            note={costBasis ? COST_BASIS_WORDS[costBasis] : undefined}
          />
          <Figure
            label="Margin"
            value={figureWords(read, margin)}
            note={typeof marginPercent === "number" ? `${Math.round(marginPercent)}% of what was charged` : undefined}
            color={tone}
          />
        </Rows>
      </Section>
      <Failed read={read} />
      {!!unknownReason && <Hint>{unknownReason}</Hint>}
      {typeof expected === "number" && (
        <Hint>
          The rate card expected {money(totals?.estimatedCost, true)} of costs and a {inDigits(expected)}% margin.
        </Hint>
      )}
    </>
  );
}
