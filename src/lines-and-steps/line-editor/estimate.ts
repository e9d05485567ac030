import { keepPreviousData } from "@tanstack/react-query";
import { useRpc } from "@/app-frame/reading/use-rpc";
import { useRole } from "@/app-frame/roles";
import { amount } from "@/records/amount";
import type { LineEstimate } from "@/records/line-plans";
import type { PriceSource } from "@/records/lines";
import { useTypingPause } from "@/screen-kit/lists/use-typing-pause";
import { money } from "@/screen-kit/words";
import type { EstimatedLine } from "@/server-calls/lines";
import type { LineForm } from "./line-form";

const PAUSE = 400;

/** What a line that is being added would come to, in words; nothing until it is made of something that has a price. */
export function useEstimate(jobId: string | undefined, form: LineForm): string | undefined {
  const { prices } = useRole();
  const line: EstimatedLine = JSON.parse(useTypingPause(JSON.stringify(estimated(form)), PAUSE));
  const isAsked = prices && !!line.materialTypeId && !!form.material.typeId;
  const { data } = useRpc("lines:estimate", isAsked ? { jobId, lines: [line] } : null, {
    placeholderData: keepPreviousData,
  });
  const [estimate] = (isAsked && data) || [];
  return estimate ? estimateWords(estimate, amount(form.quantity) ?? 1) : undefined;
}

/** The line as it would be priced. */
function estimated({ name, quantity, width, height, sided, material }: LineForm): EstimatedLine {
  const { text, typeId, options, supplierItemId } = material;
  return {
    name: name.trim() || text || "Line",
    quantity: amount(quantity),
    width_mm: amount(width),
    height_mm: amount(height),
    materialTypeId: typeId ?? undefined,
    materialOptions: options ?? undefined,
    supplierItemId: supplierItemId ?? undefined,
    sided: sided || undefined,
  };
}

const SOURCES: Partial<Record<PriceSource, string>> = {
  material: "the material",
  history: "past jobs",
  product: "a product",
};

export function estimateWords({ total, unitPrice, source, ai }: LineEstimate, quantity: number): string {
  if (total == null)
    return ai
      ? "AI prices will work out its price once it's on."
      : "No price yet: give it a size, or add a price to the material.";
  const each = unitPrice != null && quantity > 1 ? ` (${money(unitPrice)} each)` : "";
  return `Comes to ${money(total)}${each}, from ${SOURCES[source] ?? "the rate card"}.`;
}
