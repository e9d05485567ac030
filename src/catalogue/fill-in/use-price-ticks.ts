import { useState } from "react";
import { toggled } from "@/records/toggled";
import type { WaitingLine } from "./to-fill-in";

/** Which lines take their AI price. Those that the server is sure of do from the start. */
export function usePriceTicks(prices: readonly WaitingLine[]) {
  const [flipped, setFlipped] = useState<readonly string[]>([]);
  const [kept, setKept] = useState<readonly string[]>([]);
  const isKept = ({ id }: WaitingLine) => kept.includes(id);
  const isTicked = (price: WaitingLine) =>
    !isKept(price) && (price.ai.confidence === "high") !== flipped.includes(price.id);
  return {
    ticked: prices.filter(isTicked),
    isKept,
    isTouched: flipped.length > 0,
    flip: ({ id }: WaitingLine) => setFlipped((now) => toggled(now, id)),
    /** The line keeps its own price for good. */
    keep: ({ id }: WaitingLine) => setKept((now) => [...now, id]),
  };
}
