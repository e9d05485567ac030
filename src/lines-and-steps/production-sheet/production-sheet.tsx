import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { SectionNotBuiltYet } from "@/screen-kit/not-built-yet";

interface ProductionSheetProps {
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  field?: RoleAccess["field"];
}

/** A box to tick for each step of each line. */
export function ProductionSheet(_props: ProductionSheetProps) {
  return <SectionNotBuiltYet name="Production" />;
}
