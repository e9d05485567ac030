import type { LayoutSuggestion, OwnPaper, PaperTemplate, PaperTemplates } from "@/records/paper-layouts";
import { answers, mutation, nullable, oneOf, optional, query, text } from "./call";

/** How job sheets, packing lists and the business's own papers look. */
export const paperCalls = {
  /** The papers that the business has made up itself. */
  "paper:own": query({}, answers<OwnPaper[]>()),
  "paper:templates": query({}, answers<PaperTemplates>()),
  "paper:template": query({ id: text }, answers<PaperTemplate | null>()),
  /** Starts a layout from a starter, or keeps another HTML of one; what was there becomes its newest earlier version. */
  "paper:save": mutation(
    { starter: optional(text), id: optional(text), html: optional(text) },
    answers<{ id: string }>(),
  ),
  /** For everyone. Null for the standard design. */
  "paper:use": mutation({ kind: oneOf("job_sheet", "packing_list"), id: nullable(text) }),
  "paper:remove": mutation({ id: text }),
  /** Has a layout changed as `ask` says. Nothing is kept of it. */
  "paper:suggest": mutation({ ask: text, html: text, kind: text }, answers<LayoutSuggestion>()),
};
