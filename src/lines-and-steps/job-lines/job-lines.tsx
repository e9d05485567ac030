import { StyleSheet, Text, View } from "react-native";
import { useGst } from "@/money-paperwork/gst/use-gst";
import type { Entity, PartRef } from "@/records/entities";
import { orderLines } from "@/records/line-order";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { useChooser } from "@/screen-kit/chooser";
import { LongRows } from "@/screen-kit/long-rows";
import { Section } from "@/screen-kit/section";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { money } from "@/screen-kit/words";
import { lineMenu } from "../line-menus/line-menu";
import type { LineMenuContext } from "../line-menus/menu-context";
import { pickedMenu } from "../line-menus/picked-menu";
import { GroupHeading } from "./group-heading";
import { groupMenu } from "./groups";
import { LineRow } from "./line-row";
import { type LineSection, lineSections, rowsOf } from "./line-sections";
import { LinesTools, TellZovri } from "./lines-tools";
import { NoLines } from "./no-lines";
import { OpenLineHint, useOpenLineHint } from "./open-line-hint";
import { PickBar } from "./pick-bar";
import { totalOf, totalsWords } from "./totals";
import { hasGroups, useLinesAround } from "./use-lines-around";
import { usePicks } from "./use-picks";

interface JobLinesProps {
  jobId: string;
  job: Entity;
  /** The job's live lines. */
  lines: LineItem[];
  /** The parts of each line, by the line's id. */
  parts?: Record<string, PartRef[]>;
  /** Whether the user may see prices. */
  prices: boolean;
  /** Which fields of a line the role sees; without it, all. */
  field?: RoleAccess["field"];
  runJobs?: boolean;
}

const everyField = () => true;

/** With more lines than this, the bar for the picked ones stands under them, too. */
const FEW_LINES = 4;

/** The job's lines in their groups and order, and adding more. */
export function JobLines(props: JobLinesProps) {
  const { jobId, job, parts = {}, prices, field = everyField, runJobs = true } = props;
  const { muted } = useTheme();
  const choose = useChooser();
  const { adds: addsGst } = useGst();
  const lines = orderLines(props.lines);
  const around = useLinesAround({ job, lines, parts, field, runJobs });
  const hint = useOpenLineHint();
  const picks = usePicks(lines);
  const seesTotals = prices && field("line_total");
  const sortById = job.attributes?.line_sort === "id";
  const context: LineMenuContext = {
    jobId,
    choose,
    groups: around.groups,
    allLines: lines,
    prices,
    edits: runJobs,
    holds: field("status"),
    sortById,
  };
  const together = useAction(async () => {
    if ((await pickedMenu(picks.picked, context)) === "clear") picks.stop();
  });
  const pickBar = picks.isOn && <PickBar picks={picks} onMenu={together.run} busy={together.busy} />;

  const heading = ({ group, lines: own }: LineSection) =>
    group && (
      <GroupHeading
        heading={group.path || group.name}
        lines={own.length}
        total={seesTotals && own.length ? money(totalOf(own), true) : undefined}
        onMenu={runJobs && !picks.isOn ? () => groupMenu(jobId, group, own.length, choose) : undefined}
      />
    );

  const row = (line: LineItem, section: LineSection) => {
    const { _id: id } = line;
    const { steps, artwork, behind, differing } = around;
    return (
      <LineRow
        line={line}
        prices={prices}
        field={field}
        behind={behind.has(id)}
        differsFrom={differing.get(id)}
        onMenu={picks.isOn ? undefined : () => lineMenu(line, section.lines, context)}
        picking={picks.isOn ? { picked: picks.has(id), toggle: () => picks.toggle(id) } : undefined}
        steps={steps && (steps[id] ?? [])}
        parts={
          steps
            ? (parts[id] ?? []).map((part) => ({ id: part._id, name: part.name, steps: steps[part._id] ?? [] }))
            : []
        }
        artwork={artwork.get(id) ?? []}
        onOpened={hint.close}
      />
    );
  };

  return (
    <View style={styles.tab}>
      {lines.length > 0 && (
        <Text style={[font.subhead, equalDigits, styles.totals, { color: muted }]}>
          {totalsWords(lines, { seesTotals, addsGst })}
        </Text>
      )}
      {runJobs && <TellZovri jobId={jobId} />}
      {pickBar ||
        (runJobs && (
          <LinesTools
            jobId={jobId}
            hasGroups={hasGroups(job)}
            lines={lines}
            prices={prices}
            hasProducts={around.hasProducts}
            sortById={sortById}
            onPickSeveral={picks.start}
          />
        ))}
      {hint.shows && lines.length > 0 && !picks.isOn && <OpenLineHint prices={prices} onClose={hint.close} />}
      {lines.length > 0 ? (
        <Section>
          <LongRows
            data={rowsOf(lineSections(lines, around.groups, runJobs))}
            keyExtractor={({ key }) => key}
            isHeading={({ kind }) => kind === "heading"}
            renderItem={({ item: { kind, section, line } }) => {
              if (kind === "heading") return heading(section);
              return kind === "line" ? row(line, section) : <NothingInGroup />;
            }}
          />
        </Section>
      ) : (
        <NoLines jobId={jobId} canAdd={runJobs} />
      )}
      {lines.length > FEW_LINES && pickBar}
    </View>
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

const styles = StyleSheet.create({
  tab: { gap: space.md },
  totals: { paddingHorizontal: space.xs },
  nothing: { paddingHorizontal: space.lg, paddingVertical: space.md },
});
