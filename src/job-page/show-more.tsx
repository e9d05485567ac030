import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

/** How many rows a long list of the job page shows at first. */
export const FIRST_FEW = 10;

interface ShowMoreProps {
  /** How many rows are left. */
  count: number;
  /** What they are: "files", or "file" for one. */
  what: string;
  onPress: () => void;
}

/** Shows the rest of a list. */
export function ShowMore({ count, what }: ShowMoreProps) {
  return count > 0 && <SectionNotBuiltYet name={`Show ${count} more ${what}`} />;
}
