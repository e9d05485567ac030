import type { ItemGroup, LineItem } from "@/records/lines";
import type { useChooser } from "@/screen-kit/choosing/chooser";
import type { LeadOn } from "@/screen-kit/page/use-lead-on";

/** What the menus of a job's lines depend on, beside the lines. */
export interface LineMenuContext {
  jobId: string;
  choose: ReturnType<typeof useChooser>;
  /** The job's, in their order. */
  groups: readonly ItemGroup[];
  /** All of the job's lines, in their order. */
  allLines: readonly LineItem[];
  /** Whether the user sees prices. */
  prices: boolean;
  /** Whether the user may change lines. */
  edits: boolean;
  /** Whether the user may hold lines up. */
  holds: boolean;
  leadOn: LeadOn;
  /** The lines go by their IDs, so they can't be moved. */
  sortById: boolean;
}
