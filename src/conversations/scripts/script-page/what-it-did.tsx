/*
 * Lists a script's runs, each with what started it, its outcome and its age, and opens a run on a
 * tap.
 */
import { openScreen } from "@/app-frame/opening/open-screen";
import type { Script, ScriptRun } from "@/records/scripts";
import { Row } from "@/screen-kit/row";
import { Rows } from "@/screen-kit/rows";
import { Section } from "@/screen-kit/section";
import { useNow } from "@/screen-kit/use-now";
import { ago } from "@/screen-kit/words";
import { RUN_STATUS_WORDS, runStartedWords } from "../script-words";

/**
 * Nothing is sorted here, so which 15 runs show depends on the order that `runs` comes in.
 */
const MOST_RUNS = 15;

/**
 * A failed run shows its error, before anything it said. The others show the first thing they
 * said, or the words for their status if they said nothing.
 */
const resultOf = ({ status, error, said = [] }: ScriptRun): string =>
  status === "failed" ? error || "It stopped" : (said[0] ?? RUN_STATUS_WORDS[status]);

/** The last runs of the script. */
export function WhatItDid({ script }: { script: Script }) {
  const now = useNow();
  const { _id: scriptId, runs = [] } = script;
  return (
    <Section title="What it did">
      <Rows>
        {runs.slice(0, MOST_RUNS).map((run) => (
          <Row
            key={run._id}
            title={`${runStartedWords(run, script)}${run.trial ? " · trial" : ""}`}
            subtitle={resultOf(run)}
            meta={ago(run.createdAt, now)}
            whole
            onPress={() => openScreen("/scripts/run", { id: run._id, scriptId })}
          />
        ))}
        {runs.length === 0 && <Row title="It hasn't run yet" subtitle="Try it, and the run shows here." />}
      </Rows>
    </Section>
  );
}
