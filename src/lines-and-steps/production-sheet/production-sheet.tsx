import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { Loaded } from "@/screen-kit/loaded";
import { Empty } from "@/screen-kit/screen-states";
import { useStepsOfLines } from "../line-records/use-steps-of-lines";
import { Sheet } from "./sheet";
import { sheetLines } from "./sheet-lines";

interface ProductionSheetProps {
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  field?: RoleAccess["field"];
}

const everyField = () => true;

/** The board on the workshop's wall: a row for each line and part, and a box to tick for each of its steps. */
export function ProductionSheet({ lines, parts = {}, field = everyField }: ProductionSheetProps) {
  const read = useStepsOfLines(lines, parts);
  const nothing = (
    <Empty
      icon="checkbox-outline"
      title="Nothing to tick off yet"
      body="Give each line its steps (print, cut, laminate) on the Items tab, and each gets a row here with a box for every step."
    />
  );
  if (!lines.length) return nothing;
  return (
    <Loaded read={read}>
      {(steps) => {
        const { made, withoutSteps } = sheetLines(lines, parts, steps);
        return made.length ? <Sheet made={made} withoutSteps={withoutSteps} field={field} /> : nothing;
      }}
    </Loaded>
  );
}
