/*
 * Shows one run of a script and reads it again while it is queued or running. The screen loads the
 * run and hands it to `Run`, which lays out the outcome, the steps and the flow that ran. Running
 * it again starts a new run on the same place and moves to that run's own screen.
 */
import { useLocalSearchParams } from "expo-router";
import { Stack } from "expo-router/stack";
import { useState } from "react";
import { StyleSheet, Text } from "react-native";
import { openInstead } from "@/app-frame/opening/open-screen";
import { useRpc } from "@/app-frame/reading/use-rpc";
import type { ScriptRun, ScriptRunInfo } from "@/records/scripts";
import type { Instant } from "@/records/time";
import { Button } from "@/screen-kit/button";
import { Callout } from "@/screen-kit/callout";
import { Loaded } from "@/screen-kit/loaded";
import { Page } from "@/screen-kit/page/page";
import { useLeadOn } from "@/screen-kit/page/use-lead-on";
import { Problem } from "@/screen-kit/screen-states";
import { Section } from "@/screen-kit/section";
import { radius, space, useTheme } from "@/screen-kit/theme";
import type { Tone } from "@/screen-kit/theme-tokens";
import { useAction } from "@/screen-kit/use-action";
import { useNow } from "@/screen-kit/use-now";
import { ScriptFlowView } from "../flow/script-flow";
import { ScriptTriggerView } from "../flow/script-trigger";
import { monospaced } from "../program-text";
import { isUnderWay } from "../script-words";
import { useStartRun } from "../use-start-run";
import { runFacts, runHeadline } from "./run-words";
import { StepsInZovri } from "./steps-in-zovri";
import { WhatHappened } from "./what-happened";

/**
 * Keyed by every status, so a new one won't compile until it has a tone. Only `failed` is an
 * error; `stopped` is a run that found nothing to do.
 */
const TONES: Record<ScriptRun["status"], Tone> = {
  queued: "info",
  running: "info",
  done: "success",
  stopped: "warning",
  failed: "danger",
};

/**
 * Milliseconds between two reads.
 */
const WHILE_UNDER_WAY = 3_000;

/** One run of a script, followed while it is under way. */
export function ScriptRunScreen() {
  // The route may come without `scriptId`; the run's own then stands in.
  const { id, scriptId } = useLocalSearchParams<{ id: string; scriptId?: string }>();
  // The interval is worked out from the data in hand: 3,000 while the run is queued or running,
  // false once it has ended, which stops the reading. It is false before the first answer too.
  const read = useRpc(
    "scripts:runInfo",
    { runId: id },
    { refetchInterval: ({ state: { data } }) => !!data && isUnderWay(data.run) && WHILE_UNDER_WAY },
  );
  const { run: refresh, busy: refreshing } = useAction(read.refetch);
  return (
    <Loaded read={read} live gone={<Problem retry={read.refetch} />}>
      {(info) => (
        <Page onRefresh={refresh} refreshing={refreshing}>
          <Stack.Screen options={{ title: info.script.name }} />
          <Run info={info} readAt={read.dataUpdatedAt} scriptId={scriptId || info.run.scriptId} />
        </Page>
      )}
    </Loaded>
  );
}

/**
 * A component of its own, since hooks can't be called inside the callback of `Loaded`. `readAt` is
 * only a floor for the clock: with `useNow` still at 60,000 and data read at 95,000, 95,000 counts
 * as now.
 */
function Run({ info, readAt, scriptId }: { info: ScriptRunInfo; readAt: Instant; scriptId: string }) {
  // A run takes seconds, and the minute that it began in may not be over.
  const now = Math.max(useNow(), readAt);
  const { run, script, flow, changedSince } = info;
  // `trial` is passed on when the run is started again, so a trial is repeated as a trial. Empty
  // `lines` go to the flow as undefined, not as an empty set.
  const { status, trial = false, itemId, projectId, lines = [], errorLine, log } = run;
  // Such a script gets no button to run it again here.
  const isPrintFile = script.runsWhen === "print_file";
  const start = useStartRun(scriptId);
  const leadOn = useLeadOn();
  const again = useAction(async () => {
    // The line comes first when a run has both a line and a job. A run with neither, as from a
    // timetable, is started without a place.
    const on = itemId ? { itemId } : projectId ? { projectId } : undefined;
    const id = await start({ scriptId, trial, ...on });
    // The new run has its own id, so staying here would go on showing the old one.
    leadOn(() => openInstead("/scripts/run", { id, scriptId }));
  });
  return (
    <>
      <Callout tone={TONES[status]} title={runHeadline(run)}>
        {runFacts(run, script, now)}
      </Callout>
      {!isPrintFile && (
        <Button
          label={isUnderWay(run) ? "Running…" : trial ? "Try again" : "Run again"}
          icon="refresh"
          kind="secondary"
          busy={isUnderWay(run) || again.busy}
          onPress={again.run}
        />
      )}
      <WhatHappened run={run} scriptId={scriptId} />
      <StepsInZovri asked={run.asked} isPrintFile={isPrintFile} />
      <Section
        title="What ran"
        note={changedSince ? "The script has changed since: this is how it was then." : "Steps it reached are ticked."}
        plain
      >
        <ScriptFlowView
          flow={flow}
          isPrintFile={isPrintFile}
          trigger={<ScriptTriggerView script={script} dimmed={trial} />}
          ran={lines.length ? new Set(lines) : undefined}
          errorLine={errorLine}
        />
      </Section>
      <Log log={log} />
    </>
  );
}

/**
 * The open state is kept in here, so showing or hiding the log redraws only this part. It starts
 * closed.
 */
function Log({ log }: Pick<ScriptRun, "log">) {
  const [shown, setShown] = useState(false);
  // Only the border follows the theme; the log's text and background are fixed in `styles`.
  const { border: borderColor } = useTheme();
  return (
    <>
      <Button label={shown ? "Hide the log" : "Show the log"} kind="plain" onPress={() => setShown(!shown)} />
      {shown && (
        <Text selectable style={[styles.log, { borderColor }]}>
          {log || "It didn't write anything to its log."}
        </Text>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // As on a screen of the workshop's computer, whatever the phone's scheme.
  log: {
    ...monospaced,
    padding: space.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
    color: "#D7DAE0",
    backgroundColor: "#111317",
  },
});
