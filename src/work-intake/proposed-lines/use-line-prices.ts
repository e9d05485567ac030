import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import type { ProposalLine } from "@/records/job-proposals";
import type { ArgsOf } from "@/server-calls/all-calls";
import { stillTrue } from "./late-answers";
import type { LinePrices } from "./line-look";

/**
 * What is known of each line's price, in the order of the lines; nothing for those who may not see prices.
 * @param waiting The places of the lines that the AI has still to price.
 */
export function useLinePrices(lines: ProposalLine[], customerId: string | undefined, waiting: number[]) {
  const { prices } = useRole();
  const { data, isPending, isPlaceholderData } = useRpc(
    "lines:estimate",
    prices && lines.length ? { customerId, lines } : null,
    {
      placeholderData: (before, asked) =>
        before && asked && stillTrue(lines, (asked.queryKey[1] as ArgsOf<"lines:estimate">).lines, before),
    },
  );
  if (!prices) return undefined;
  const isReading = isPending || isPlaceholderData;
  return lines.map((_, index): LinePrices => {
    const estimate = data?.[index] ?? undefined;
    return { estimate, isWaiting: waiting.includes(index) || (isReading && !estimate) };
  });
}
