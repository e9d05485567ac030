import { useState } from "react";
import type { AnalyticsRange, Span } from "@/records/analytics";

/** The days that the figures are about. */
export type Period = { range: AnalyticsRange } | Span;

/** The period, and the way back from a bar or a year that was opened. */
export function usePeriod() {
  const [period, setPeriod] = useState<Period>({ range: "last-12-months" });
  const [earlier, setEarlier] = useState<Period[]>([]);
  return {
    period,
    /** Picks anew. */
    show(next: Period) {
      setEarlier([]);
      setPeriod(next);
    },
    /** Looks closer, with a way back. */
    open({ from, to }: Span) {
      setEarlier([...earlier, period]);
      setPeriod({ from, to });
    },
    back: earlier.length
      ? () => {
          setPeriod(earlier.at(-1) as Period);
          setEarlier(earlier.slice(0, -1));
        }
      : undefined,
  };
}
