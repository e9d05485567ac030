import type { JobCard } from "@/records/jobs";
import { JOB_STAGES } from "@/records/status-words";
import type { Option } from "@/screen-kit/choosing/options";
import type { ArgsOf } from "@/server-calls/all-calls";

/** The most cards of a scope that holds years of work. */
const MOST = 300;

const OPEN: Option[] = [{ key: "open", label: "Open" }];
const JOBS_AND_QUOTES: Option[] = [
  { key: "jobs", label: "Jobs" },
  { key: "quotes", label: "Quotes" },
];
const ARCHIVED: Option = { key: "archived", label: "Archived" };

/** What the list can be narrowed to. `ownQuotes` is for a business whose quotes have numbers of their own. */
export const segmentsFor = (ownQuotes = false, counts?: Record<string, number> | null): Option[] => [
  ...(ownQuotes ? JOBS_AND_QUOTES : OPEN),
  ...JOB_STAGES.map(({ key, label }) => ({ key, label, count: counts?.[key] })),
  ARCHIVED,
];

/** The segment that stands for the chosen one, where links and old choices may name one that this business hasn't. */
export function scopeOf(segment: string, ownQuotes = false): string {
  if (ownQuotes) return segment === "open" ? "jobs" : segment;
  return segment === "jobs" || segment === "quotes" ? "open" : segment;
}

export const isStage = (scope: string) => !["open", "jobs", "quotes", "archived"].includes(scope);

/** What the server is asked for. One letter finds too much to be worth a search. */
export function cardsAsked(scope: string, typed: string): ArgsOf<"entities:jobCards"> {
  const search = typed.trim();
  return { ...(search.length > 1 && { search }), ...narrowedTo(scope) };
}

function narrowedTo(scope: string): ArgsOf<"entities:jobCards"> {
  if (scope === "open") return {};
  if (scope === "jobs" || scope === "quotes") return { scope };
  return scope === "archived" ? { includeArchived: true, limit: MOST } : { stage: scope, limit: MOST };
}

/** What the open jobs tell of one stage, to show until the server has answered. */
export function cardsOfStage(stage: string, open?: JobCard[] | null): JobCard[] | undefined {
  const cards = open?.filter((card) => card.stage === stage);
  return cards?.length ? cards : undefined;
}
