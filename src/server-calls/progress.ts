import type { ProgressView } from "@/records/job-progress";
import { answers, query, text } from "./call";

/** The business's own views of how far its jobs are. */
export const progressCalls = {
  "progress:views": query({}, answers<Pick<ProgressView, "id" | "name">[]>()),
  /** The server draws it as a web page; null when it isn't there any more. */
  "progress:view": query({ id: text }, answers<Pick<ProgressView, "name" | "html"> | null>()),
};
