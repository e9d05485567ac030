import { useState } from "react";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { Numbering } from "@/records/numbering";

/** The numbers that come next. While a job takes one, that one stays, though the reads know the number after it by then. */
export function useNextNumbers(isTaking: boolean): Numbering | undefined {
  const { data } = useRpc("numbers:peek");
  const [shown, show] = useState(data);
  if (!isTaking && data !== shown) show(data);
  return isTaking ? shown : data;
}
