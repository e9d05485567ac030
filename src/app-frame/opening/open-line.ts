import { openInstead, openScreen } from "./open-screen";

/** A line to show, or the job that a new one goes on. */
export type LineParams = {
  id?: string;
  jobId?: string;
  /** "material" adds a line from a material. */
  from?: string;
  /** The job's group that a new line goes into. */
  groupKey?: string;
  /** The line that a new one goes just below. */
  afterId?: string;
  tab?: "details" | "steps" | "artwork" | "comments";
};

/** Opens a line, or the form for a new one. */
export const openLine = (params: LineParams) => openScreen("/jobs/line", params);

/** The same in place of the line that shows now. */
export const openLineInstead = (params: LineParams) => openInstead("/jobs/line", params);
