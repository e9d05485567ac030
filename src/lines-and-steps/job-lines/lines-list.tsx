import { StyleSheet, Text } from "react-native";
import { useRole } from "@/app-frame/roles";
import type { PartRef } from "@/records/entities";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import type { Picks } from "@/screen-kit/choosing/use-picks";
import { LongRows } from "@/screen-kit/lists/long-rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { money } from "@/screen-kit/words";
import { lineMenu } from "../line-menus/line-menu";
import type { LineMenuContext } from "../line-menus/menu-context";
import { type LineSection, lineSections, rowsOf } from "../line-records/line-sections";
import { GroupHeading } from "./group-heading";
import { groupMenu } from "./groups";
import { LineRow } from "./line-row";
import { totalOf } from "./totals";
import type { LinesAround } from "./use-lines-around";

interface LinesListProps {
  /** The parts of each line, by the line's id. */
  parts: Record<string, PartRef[]>;
  field: RoleAccess["field"];
  around: LinesAround;
  /** With the lines. */
  context: LineMenuContext;
  picks: Picks;
  /** Called before a line opens. */
  onOpened: () => void;
}

/** The lines under the headings of their groups. */
export function LinesList({ parts, field, around, context, picks, onOpened }: LinesListProps) {
  const { allLines, choose, edits, groups, jobId, prices } = context;
  const { steps, artwork, behind, differing } = around;
  // Until the role is known, a line's menu would lack most of what the user may do.
  const { loaded } = useRole();

  const heading = ({ group, lines }: LineSection) =>
    group && (
      <GroupHeading
        heading={group.path || group.name}
        lines={lines.length}
        total={prices && field("line_total") && lines.length ? money(totalOf(lines), true) : undefined}
        onMenu={edits && !picks.isOn ? () => groupMenu(jobId, group, lines.length, choose) : undefined}
      />
    );

  const partsOf = (lineId: string) =>
    (parts[lineId] ?? []).map(({ _id: id, name }) => ({ id, name, steps: steps?.[id] ?? [] }));

  const row = (line: LineItem, section: LineSection) => {
    const { _id: id } = line;
    return (
      <LineRow
        line={line}
        prices={prices}
        field={field}
        behind={behind.has(id)}
        differsFrom={differing.get(id)}
        onMenu={loaded && !picks.isOn ? () => lineMenu(line, section.lines, context) : undefined}
        picking={picks.isOn ? { picked: picks.has(id), toggle: () => picks.toggle(id) } : undefined}
        steps={steps && (steps[id] ?? [])}
        parts={partsOf(id)}
        artwork={artwork.get(id) ?? []}
        onOpened={onOpened}
      />
    );
  };

  return (
    <Section>
      <LongRows
        data={rowsOf(lineSections(allLines, groups, edits))}
        keyExtractor={({ key }) => key}
        isHeading={({ kind }) => kind === "heading"}
        renderItem={({ item: { kind, section, line } }) => {
          if (kind === "heading") return heading(section);
          return kind === "line" ? row(line, section) : <NothingInGroup />;
        }}
      />
    </Section>
  );
}

function NothingInGroup() {
  const { muted } = useTheme();
  return (
    <Text style={[font.callout, styles.nothing, { color: muted }]}>
      No lines in it yet. Add one, or move one here with its ⋯.
    </Text>
  );
}

const styles = StyleSheet.create({ nothing: { paddingHorizontal: space.lg, paddingVertical: space.md } });
