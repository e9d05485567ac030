import { table } from "../../engine/table";

export interface StoredSuggestion {
  _id: string;
  jobId: string;
  lineId: string;
  step: { kind: "close_out"; to: string } | { kind: "behind_product"; product: string };
}

/** What the assistant proposes, each about one line of a job. */
export const suggestions = table<StoredSuggestion>("suggestion", () => [
  {
    _id: "suggestion-window",
    jobId: "job-1042",
    lineId: "line-1042-3",
    step: { kind: "close_out", to: "installed" },
  },
  {
    _id: "suggestion-fascia",
    jobId: "job-1042",
    lineId: "line-1042-1",
    step: { kind: "behind_product", product: "Fascia sign, folded edges" },
  },
]);
