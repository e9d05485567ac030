import { useRpc } from "@/app-frame/reading/use-rpc";
import { gstWords } from "./gst-words";

const FIVE_MINUTES = 300_000;

/** Whether the business's quotes and invoices add GST, and the words that go with it. Until that is known, they do. */
export function useGst() {
  const tax = useRpc("documents:tax", {}, { staleTime: FIVE_MINUTES }).data;
  const adds = tax?.chargesGst ?? true;
  return { adds, words: gstWords(adds), tax };
}
