import type { ItemGroup, LineItem } from "@/records/lines";

/** Lines under one heading; those in no group have none. */
export interface LineSection {
  key: string;
  group?: ItemGroup;
  lines: LineItem[];
}

/** The lines by group: first those in none, then group by group. Empty groups are for those who may fill them. */
export function lineSections(
  lines: readonly LineItem[],
  groups: readonly ItemGroup[],
  keepEmptyGroups: boolean,
): LineSection[] {
  const groupOf = ({ attributes }: LineItem) => groups.find(({ key }) => key === attributes?.group_key);
  return [undefined, ...groups]
    .map((group) => ({ key: group?.key ?? "", group, lines: lines.filter((line) => groupOf(line) === group) }))
    .filter((section) => section.lines.length > 0 || (section.group && keepEmptyGroups));
}

/** One row of the list: a group's heading, a word about its emptiness, or a line of it. */
type LinesRow = { key: string; section: LineSection } & (
  | { kind: "heading" | "nothing"; line?: undefined }
  | { kind: "line"; line: LineItem }
);

export const rowsOf = (sections: readonly LineSection[]): LinesRow[] =>
  sections.flatMap((section): LinesRow[] => [
    ...(section.group ? [{ kind: "heading", key: `heading ${section.key}`, section } as const] : []),
    ...section.lines.map((line) => ({ kind: "line", key: line._id, section, line }) as const),
    ...(section.lines.length ? [] : [{ kind: "nothing", key: `nothing ${section.key}`, section } as const]),
  ]);
