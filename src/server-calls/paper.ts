import type { OwnPaper } from "@/records/own-papers";
import { answers, query } from "./call";

/** How job sheets, packing lists and the business's own papers look. */
export const paperCalls = {
  /** The papers that the business has made up itself. */
  "paper:own": query({}, answers<OwnPaper[]>()),
};
