import type { RoleAccess } from "@/records/role-pages";
import type { LineView } from "../line-records/line-view";

const TABS = { details: "Details", steps: "Steps", artwork: "Artwork", comments: "Comments" } as const;
export type LineTabKey = keyof typeof TABS;

interface LineTab {
  key: LineTabKey;
  label: string;
  count?: number;
}

/** A part is talked about on its line, which has its artwork, too. */
export function lineTabs({ partOf, jobId }: Pick<LineView, "partOf" | "jobId">, openComments?: number): LineTab[] {
  const keys: LineTabKey[] = partOf ? ["details", "steps"] : ["details", "steps", "artwork", "comments"];
  return keys
    .filter((key) => key !== "artwork" || jobId)
    .map((key) => ({ key, label: TABS[key], ...(key === "comments" && openComments && { count: openComments }) }));
}

/** The tab that shows: what was asked for, else where the role works. */
export function shownTab(
  asked: string | undefined,
  { jobId }: Pick<LineView, "jobId">,
  { loaded, runJobs }: Pick<RoleAccess, "loaded" | "runJobs">,
): LineTabKey {
  if (asked && Object.hasOwn(TABS, asked) && (asked !== "artwork" || jobId)) return asked as LineTabKey;
  return runJobs || !loaded ? "details" : "steps";
}
