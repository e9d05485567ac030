/*
 * Shows a machine's name, state, current job, loaded media, supplies and recent figures, for its
 * card in the list and, larger, for its own page. `MachineStatus` works out the supply levels once
 * and gives the same list to the bars and to the warnings, so both tell the same story. Times are
 * reckoned against `now` from the caller and not the clock, so nothing here ticks between two
 * answers.
 */
import { StyleSheet, Text, View } from "react-native";
import type { Machine } from "@/records/machines";
import type { Instant } from "@/records/time";
import { Dot } from "@/screen-kit/dot";
import { font, radius, space, useTheme, useTint } from "@/screen-kit/theme";
import { toDate, whenSaid } from "@/screen-kit/words";
import { counted, inDigits } from "@/words/counted";
import { joined } from "@/words/joined";
import {
  isWorking,
  levelWords,
  minutes,
  type SupplyLevel,
  stateColour,
  stateWords,
  supplyLevels,
} from "./machine-states";
import { SupplyBars } from "./supply-bars";

interface MachineStatusProps {
  machine: Machine;
  /** When it was last asked: its running time moves on with each answer. */
  now: Instant;
  /**
   * Larger name and bars, for the page of a single machine.
   */
  big?: boolean;
}

/** What a machine tells of itself. */
export function MachineStatus({ machine, now, big = false }: MachineStatusProps) {
  const theme = useTheme();
  // A machine that has reported nothing gets an empty status: it reads "Not connected", without
  // supplies or times.
  const { name, make, model, kind, status = {}, today } = machine;
  const { state, currentJob, currentStarted, media, message, suppliesAt, reportedAt } = status;
  const started = toDate(currentStarted);
  const levels = supplyLevels(status);
  const muted = [font.subhead, { color: theme.muted }];
  // Each entry is a sentence or whatever falsy value stopped it, and the filter keeps the
  // sentences. They also serve as keys below, which works because each opens differently.
  const told = [
    levels.length > 0 && suppliesAt && `Inks read ${whenSaid(suppliesAt, now)}`,
    today && todayWords(today, machine.waiting),
    reportedAt && `Last heard from ${whenSaid(reportedAt, now)}`,
  ].filter((words) => typeof words === "string");
  // The job shows only while the machine works, so one left over in an idle report stays hidden.
  // Its time is the gap in milliseconds over 60,000: 7,500,000 gives 125, so "2 h 5 min".
  return (
    <View style={styles.status}>
      <View style={styles.head}>
        <View style={styles.words}>
          <Text style={[big ? font.title : font.headline, { color: theme.text }]}>{name}</Text>
          {(make || model) && <Text style={muted}>{joined([make, model], " ")}</Text>}
        </View>
        <StatePill words={stateWords(state, kind)} colour={stateColour(state)} />
      </View>
      {isWorking(machine) && !!currentJob && (
        <Text style={muted}>
          On <Text style={[styles.bold, { color: theme.text }]}>{currentJob}</Text>
          {started && ` · ${minutes((now - started.getTime()) / 60_000)}`}
        </Text>
      )}
      {!!media && <Text style={muted}>Loaded: {media}</Text>}
      {!!message && <Text style={[font.subhead, styles.bold, { color: theme.warning }]}>{message}</Text>}
      {levels.length > 0 && <SupplyBars levels={levels} big={big} />}
      <LevelWarnings levels={levels} />
      <View>
        {told.map((words) => (
          <Text key={words} style={muted}>
            {words}
          </Text>
        ))}
      </View>
    </View>
  );
}

function StatePill({ words, colour }: { words: string; colour: string }) {
  // The words take the tint's foreground, while border and dot keep the plain colour.
  const { fg } = useTint()(colour);
  return (
    <View style={[styles.pill, { borderColor: colour }]}>
      <Dot color={colour} size={8} />
      <Text style={[font.footnote, styles.bold, { color: fg }]}>{words}</Text>
    </View>
  );
}

/** Says in words which bars are nearly at their end. */
function LevelWarnings({ levels }: { levels: readonly SupplyLevel[] }) {
  const theme = useTheme();
  // For a container "empty" means that no room is left, so it is really full.
  const empty = levels.filter(({ state }) => state === "empty");
  const low = levels.filter(({ state }) => state === "low");
  // When containers alone are at their end the words turn to "Nearly full". An empty list passes
  // this test as well, but then the line isn't drawn.
  const nearly = empty.every(({ waste }) => waste) ? "Nearly full" : "Nearly empty";
  const bold = [font.subhead, styles.bold];
  return (
    <>
      {empty.length > 0 && (
        <Text style={[bold, { color: theme.danger }]}>{`${nearly}: ${empty.map(levelWords).join(", ")}`}</Text>
      )}
      {low.length > 0 && (
        <Text style={[bold, { color: theme.warning }]}>{`Low: ${low.map(levelWords).join(", ")}`}</Text>
      )}
    </>
  );
}

/** "Today: 3 jobs · 24.6 m² · 2 h 5 min · 4 waiting". */
function todayWords({ jobs, area, minutes: ran }: NonNullable<Machine["today"]>, waiting = 0): string {
  // The number of jobs is told even when it is 0; the others become words only when they are
  // neither missing nor 0. `minutes` is renamed to `ran` above, as it would otherwise hide the
  // function that words it.
  const parts = [
    counted(jobs, "job"),
    area && `${inDigits(area)} m²`,
    ran && minutes(ran),
    waiting && `${waiting} waiting`,
  ];
  return `Today: ${joined(parts)}`;
}

const styles = StyleSheet.create({
  status: { gap: space.sm },
  head: { flexDirection: "row", alignItems: "flex-start", gap: space.md },
  words: { flex: 1 },
  bold: { fontWeight: "700" },
  pill: {
    flexDirection: "row",
    alignItems: "center",
    gap: 6,
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderWidth: 1,
    borderRadius: radius.pill,
  },
});
