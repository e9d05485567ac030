/*
 * Decides which tabs of a job a role sees and which one opens. One table holds a row for each tab,
 * with its words and its test of the role. `jobTabs` filters that table and turns the rows that
 * are left into plain data, from which `shownTab` picks a key. The order of the rows is the order
 * of the tabs, so it also settles which one is the fallback.
 */
import { counted } from "@/words/counted";
import type { RoleAccess } from "./role-pages";

interface TabRow {
  key: string;
  label: string;
  about: (role: RoleAccess, counts: JobCounts) => string;
  /**
   * Names the count to show, not the number itself. A row without it gets no count, while a count
   * of 0 is passed on as 0.
   */
  count?: keyof JobCounts;
  allowed: (role: RoleAccess) => boolean;
}

interface JobCounts {
  lines: number;
  threads: number;
}

/**
 * `as const` keeps each key as its own literal, which `JobTabKey` is made from; `satisfies` checks
 * the rows without widening them to `TabRow`.
 */
const JOB_TABS = [
  {
    key: "overview",
    label: "Overview",
    about: () => "Where it's up to, the details and who's on it",
    allowed: ({ tab }) => tab("overview"),
  },
  {
    key: "items",
    label: "Items",
    about: () => "What's being made, and each line's steps",
    count: "lines",
    // Any one of these four is enough, so a role with the install alone still sees the lines.
    allowed: ({ tab }) => (["overview", "items", "printing", "install"] as const).some(tab),
  },
  {
    key: "production",
    label: "Production",
    about: () => "A box to tick for each step on each line, with who ticked it and when",
    allowed: ({ tab }) => tab("printing"),
  },
  {
    key: "install",
    label: "Install",
    about: () => "The install days, the site and the photos",
    allowed: ({ tab }) => tab("overview") || tab("install"),
  },
  {
    key: "customer",
    label: "Customer Portal",
    about: () => "The customer's link, proofs and what they've said",
    allowed: ({ tab }) => tab("comms"),
  },
  {
    key: "money",
    label: "Quote / invoice",
    about: () => "The quote, job sheet, invoices and payments",
    allowed: ({ prices }) => prices,
  },
  {
    key: "costs",
    label: "Costs & margin",
    about: () => "What it cost and made, and the orders for it",
    allowed: ({ prices, tab }) => prices && tab("costs"),
  },
  {
    key: "files",
    label: "Files",
    about: ({ prices }) =>
      prices ? "Everything filed on the job" : "The job sheet, packing list and every file on the job",
    // Without `jobFiles`, the overview opens this tab only to a role that sees no prices.
    allowed: ({ jobFiles, prices, tab }) => jobFiles || (tab("overview") && !prices),
  },
  {
    key: "emails",
    label: "Mail",
    about: (_role, { threads }) =>
      threads ? `${counted(threads, "email conversation")} about this job` : "Emails about this job",
    count: "threads",
    allowed: ({ page }) => page("inbox"),
  },
] as const satisfies TabRow[];

export type JobTabKey = (typeof JOB_TABS)[number]["key"];

export interface JobTab {
  key: JobTabKey;
  label: string;
  count?: number;
  about: string;
}

/** The tabs that a role sees of a job, in their order. */
export const jobTabs = (role: RoleAccess, counts: JobCounts): JobTab[] =>
  JOB_TABS.filter(({ allowed }) => allowed(role)).map(({ key, label, about, ...row }) => ({
    key,
    label,
    count: "count" in row ? counts[row.count] : undefined,
    about: about(role, counts),
  }));

/** Which tab shows: the first of the wishes that is there, if the role has that tab, else its first one. */
export function shownTab(tabs: JobTab[], ...wishes: (string | undefined)[]): JobTabKey {
  // Undefined and empty wishes are skipped, but a wish for a tab that the role lacks ends the
  // search: later wishes aren't tried.
  const wish = wishes.find(Boolean);
  return (tabs.find(({ key }) => key === wish) ?? tabs[0])?.key ?? "overview";
}
