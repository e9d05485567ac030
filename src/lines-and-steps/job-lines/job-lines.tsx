/*
 * Puts together the tab of a job's lines: totals, tools, a hint on opening lines, and the list or
 * a notice that there are none. The lines are put in order once, and the picks, the menus and the
 * list all work from that order. What the menus need is gathered in one context object, shared by
 * the menu for picked lines and the list. While lines are being picked, the pick bar takes the
 * place of the tools.
 */
import { StyleSheet, View } from "react-native";
import { useGst } from "@/money-paperwork/gst/use-gst";
import type { Entity, PartRef } from "@/records/entities";
import { orderLines } from "@/records/line-order";
import type { LineItem } from "@/records/lines";
import type { RoleAccess } from "@/records/role-pages";
import { useChooser } from "@/screen-kit/choosing/chooser";
import { usePicks } from "@/screen-kit/choosing/use-picks";
import { FlowingText } from "@/screen-kit/flowing-text";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { font, space, useTheme } from "@/screen-kit/theme";
import { equalDigits } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import type { LineMenuContext } from "../line-menus/menu-context";
import { pickedMenu } from "../line-menus/picked-menu";
import { isSortedById } from "./all-lines-menu";
import { LinesList } from "./lines-list";
import { LinesTools, TellZovri } from "./lines-tools";
import { NoLines } from "./no-lines";
import { OpenLineHint, useOpenLineHint } from "./open-line-hint";
import { PickBar } from "./pick-bar";
import { totalsWords } from "./totals";
import { hasGroups, useLinesAround } from "./use-lines-around";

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
  /**
   * Whether the user may change the job's lines; taken as yes when left out. Without it the tools
   * go, and an empty job offers no adding.
   */
  runJobs?: boolean;
}

/**
 * Stands outside the component so that it is the same function on each render.
 */
const everyField = () => true;

/** With more lines than this, the bar for the picked ones stands under them, too. */
const FEW_LINES = 4;

/** The job's lines in their groups and order, and adding more. */
export function JobLines(props: JobLinesProps) {
  const { jobId, job, parts = {}, prices, field = everyField, runJobs = true } = props;
  const { muted } = useTheme();
  const choose = useChooser();
  const leadOn = useLeadOn();
  const { adds: addsGst } = useGst();
  const lines = orderLines(props.lines);
  const around = useLinesAround({ job, lines, parts, field, runJobs });
  // Put away by its own button or by opening a line from the list, whichever comes first.
  const hint = useOpenLineHint();
  const picks = usePicks(lines);
  const sortById = isSortedById(job);
  const context: LineMenuContext = {
    jobId,
    choose,
    groups: around.groups,
    allLines: lines,
    prices,
    edits: runJobs,
    holds: field("status"),
    leadOn,
    sortById,
  };
  // Picking ends only when the menu answers "clear"; after another answer the picks stay as they
  // were.
  const together = useAction(async () => {
    if ((await pickedMenu(picks.picked, context)) === "clear") picks.stop();
  });
  // False while nothing is being picked, which lets the tools show instead. The same bar is used
  // in both places: with 4 lines it stands above them, with 5 also under them, and both share one
  // busy state.
  const pickBar = picks.isOn && <PickBar picks={picks} onMenu={together.run} busy={together.busy} />;

  return (
    <View style={styles.tab}>
      {lines.length > 0 && (
        <FlowingText style={[font.subhead, equalDigits, styles.totals, { color: muted }]}>
          {totalsWords(lines, { seesTotals: prices && field("line_total"), addsGst })}
        </FlowingText>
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
        <LinesList parts={parts} field={field} around={around} context={context} picks={picks} onOpened={hint.close} />
      ) : (
        <NoLines jobId={jobId} canAdd={runJobs} />
      )}
      {lines.length > FEW_LINES && pickBar}
    </View>
  );
}

const styles = StyleSheet.create({
  tab: { gap: space.md },
  totals: { paddingHorizontal: space.xs },
});
