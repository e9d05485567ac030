import { openInstead } from "@/app-frame/opening/open-screen";
import type { FillIn } from "@/records/job-suggestions";
import { useTint } from "@/screen-kit/theme";
import { GUESS_COLOUR } from "@/screen-kit/theme-tokens";
import { counted } from "@/words/counted";
import { joined } from "@/words/joined";
import { ProductLinesList } from "./product-lines-list";
import { StepCard, StepWords } from "./step-card";
import { useSuggestProducts } from "./use-suggest-products";

const NOTHING_YET = "Nothing changes until you press Use.";

/** Lines that could take everything from a product. */
export function FillInCard({ suggestion }: { suggestion: FillIn }) {
  const { jobId, detail, groups, unmatched = 0, note, pricesNote, toMatch } = suggestion;
  const { fg } = useTint()(GUESS_COLOUR);
  const isMatching = useSuggestProducts(toMatch);
  return (
    <StepCard
      suggestion={suggestion}
      icon="sparkles"
      color={fg}
      onOpen={() => openInstead("/jobs/fill-in", { jobId })}
      turnedDown={["Hidden on this job", "It asks again when another line could be filled in."]}
    >
      {groups ? (
        <>
          <ProductLinesList groups={groups} rest={(lines) => `And ${lines} into other products.`} />
          {isMatching ? (
            <StepWords words={`Matching ${counted(unmatched, "line")} to your products…`} color={fg} />
          ) : (
            unmatched > 0 && <StepWords words={`${counted(unmatched, "line")} still to match, in Check them.`} />
          )}
          {note && <StepWords words={`${note} ${NOTHING_YET}`} />}
          <StepWords words={pricesNote} />
        </>
      ) : (
        <StepWords words={joined([detail, isMatching && "Matching to your products…", NOTHING_YET], " ")} />
      )}
    </StepCard>
  );
}
